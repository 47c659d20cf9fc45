/** What the files of this folder are made of. Each plays a group of native modules. */
import { type OperatingSystem } from '#/platform/os/types'

import { type Pump } from '../../pumps/Pump'
import { type Bridge } from '../engine/Bridge'
import { type Clock } from '../engine/Clock'
import { type Camera } from './Camera'
import { type Connection, type Network } from './Connection'
import { type Disk } from './Disk'
import { type SignInBrowser } from './SignInBrowser'

/** What stays as it is when the app is killed. */
export interface Hardware {
  os: OperatingSystem
  /** The packages whose native code the system's build holds. */
  packages: Record<PlayedModule['kind'], string[]>
  disk: Disk
  network: Network
  pumps: readonly Pump[]
  /** What the phone's clock shows. The engine hears of it only as the script starts. */
  zone: { name: string }
  /** The latest by which the system has opened the app, until the app clears the library's note. */
  links: { latest: string | null }
  /** On Android it is an app of its own, and stays when this one ends. */
  browser: SignInBrowser
  camera: Camera
}

/** What the native modules of the running app have in common. */
export interface Device extends Hardware {
  clock: Clock
  bridge: Bridge
  connection: Connection
  /** The engine's global object. */
  globals: Record<string, unknown>
  /** Sends one of React Native's device events. */
  emit(event: string, payload: unknown): void
  /** Ends the script and runs it anew. */
  restart(): void
  /** Fails the journey, also if the app catches what is thrown. */
  fault(description: string): void
}

export interface PlayedModule {
  /** Expo has one register of modules, React Native another. */
  kind: 'expo' | 'turbo'
  /** The package, or the folder in `modules/`, that has its native sources. */
  source: string
  name: string
  members: object
}

export type Play = (device: Device) => PlayedModule[]

const moduleOf =
  (kind: PlayedModule['kind']) =>
  (source: string, name: string, members: object = {}): PlayedModule => ({
    kind,
    source,
    name,
    members,
  })

export const expoModule = moduleOf('expo')
export const turboModule = moduleOf('turbo')

/** A module of React Native itself. */
export const coreModule = (name: string, members?: object) =>
  turboModule('react-native', name, members)

export type Callback = (...values: unknown[]) => void

/** Functions that answer nothing, and whose effect the journey doesn't need. */
export const accepts = (...names: string[]) =>
  Object.fromEntries(names.map((name) => [name, () => {}]))

/** The same, for those that answer with a promise. */
export const resolves = (...names: string[]) =>
  Object.fromEntries(names.map((name) => [name, async () => {}]))

/** Of a React Native module that sends device events. */
export const sendsEvents = accepts('addListener', 'removeListeners')

export const constants = (values: object) => ({ getConstants: () => values })

/** The user allows whatever she is asked. */
export const granted = async () => ({
  status: 'granted',
  granted: true,
  canAskAgain: true,
  expires: 'never',
})
