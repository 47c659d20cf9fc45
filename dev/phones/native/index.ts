/**
 * The native side of a phone. A new library gets its module in the file of its group, with the
 * functions that the app calls; the journey names what is missing. Nothing answers by default.
 */
import { randomUUID } from 'node:crypto'

import { animation } from './animation'
import { bluetooth } from './bluetooth'
import { EventEmitter, NativeModule, SharedObject, SharedRef } from './expoObjects'
import { extensions } from './extensions'
import { files } from './files'
import { type LinkedModule, linkedOn } from './linking'
import { network } from './network'
import { notifications } from './notifications'
import { optionalModules } from './optional'
import { pictures } from './pictures'
import { type Device, type Play } from './played'
import { reactNative } from './reactNative'
import { storage } from './storage'
import { system } from './system'
import { viewLibraries } from './viewLibraries'

const groups = [
  animation,
  bluetooth,
  extensions,
  files,
  network,
  notifications,
  pictures,
  reactNative,
  storage,
  system,
  viewLibraries,
]

/** The app catches many errors, so the call of a function that nobody plays is reported here. */
function asTheAppSeesIt(module: LinkedModule, { bridge, fault }: Device) {
  const { kind, name, members, isUnplayed } = module
  const base = kind === 'expo' ? new NativeModule(name) : {}
  return new Proxy(Object.assign(base, bridge.toApp(members, name)), {
    get(played, member) {
      if (member in played || typeof member === 'symbol' || !isUnplayed?.(member)) {
        return Reflect.get(played, member)
      }
      return () => fault(`${name}.${member} is called, which dev/phones/native doesn't play.`)
    },
  })
}

function register(device: Device, modules: LinkedModule[], kind: LinkedModule['kind']) {
  const { os, fault } = device
  const linked = new Map<string | symbol, unknown>()
  for (const module of modules) {
    if (module.kind === kind) linked.set(module.name, asTheAppSeesIt(module, device))
  }
  return new Proxy(
    {},
    {
      get(_, name) {
        if (typeof name === 'string' && !linked.has(name) && !optionalModules[os].includes(name)) {
          fault(`The native module ${name} is not linked on ${os}, or not in dev/phones/native.`)
        }
        return linked.get(name)
      },
    },
  )
}

/** `more` are the modules that the journey steers. */
export function installNativeModules(device: Device, ...more: Play[]): void {
  const played = [...groups, ...more].flatMap((play) => play(device))
  const modules = linkedOn(device, played)
  Object.assign(device.globals, {
    nativeModuleProxy: register(device, modules, 'turbo'),
    expo: {
      reloadAppAsync: async () => device.restart(),
      modules: register(device, modules, 'expo'),
      EventEmitter,
      NativeModule,
      SharedObject,
      SharedRef,
      uuidv4: randomUUID,
      // Of a view's own properties, only what a photo shows is needed.
      getViewConfig: () => ({ validAttributes: { source: true }, directEventTypes: {} }),
    },
  })
}
