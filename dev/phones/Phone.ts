import { type Context, runInContext } from 'node:vm'
import { type SqlJsStatic } from 'sql.js'

import { type OperatingSystem } from '#/platform/os/types'

import { type LocalServer } from '../server/server'
import { Bundle } from './Bundle'
import { Bridge } from './engine/Bridge'
import { Clock } from './engine/Clock'
import { createEngine } from './engine/context'
import { installNativeModules } from './native'
import { Connection } from './native/Connection'
import { Disk } from './native/Disk'
import { type Device } from './native/played'
import { SignInBrowser } from './native/SignInBrowser'
import { textOf, type View, Views } from './native/Views'

/** Milliseconds of the phone's own time. */
const longestWait = 15_000
const glance = 100

const stackOf = (error: unknown): string => Object(error).stack ?? String(error)

/** One system's bundle with its played native side, and what a person does with it. */
export class Phone {
  readonly bundle: Bundle
  readonly views: Views
  readonly browser: SignInBrowser
  private readonly faults = new Set<string>()
  private readonly clock = new Clock((error) => this.fault(error))
  private readonly engine: Context = createEngine(this.clock)
  private readonly bridge = new Bridge(this.engine, this.clock)

  constructor(
    readonly os: OperatingSystem,
    readonly server: LocalServer,
    sqlite: SqlJsStatic,
  ) {
    const { clock, engine, bridge } = this
    const device: Device = {
      os,
      clock,
      bridge,
      sqlite,
      globals: engine,
      disk: new Disk(),
      connection: new Connection(server.address, clock),
      pumps: Object.values(server.pumps),
      emit: (event, payload) => this.emit(event, payload),
      fault: (description) => this.fault(description),
    }
    this.bundle = new Bundle(os)
    this.views = new Views(device)
    this.browser = new SignInBrowser(device)
    installNativeModules(device, this.views.play, this.browser.play)
  }

  /** Runs the bundle and starts its root component, as the native shell does. */
  start(): void {
    runInContext(this.bundle.code, this.engine, { filename: 'bundle' })
    const root = this.copy({ rootTag: 11, initialProps: {}, fabric: true })
    this.engine.RN$AppRegistry.runApplication('Talvessa', root)
  }

  /** What a file of the running app exports. The file runs now, unless it has already. */
  load<Exports>(file: string): Exports {
    const id = this.bundle.modules.get(file)
    if (id === undefined) throw new Error(`${file} is not in the bundle.`)
    // The usual way would hand an error to the app, which drops its stack.
    return this.engine.__r.unguarded(id)
  }

  /** For a value that is given to the app. */
  copy<Value>(value: Value): Value {
    return value && runInContext(`(${JSON.stringify(value)})`, this.engine)
  }

  /** Sends one of React Native's device events. */
  emit(event: string, payload: unknown): void {
    this.bridge.callBack((copy) => this.engine.__rctDeviceEventEmitter.emit(event, copy), payload)
  }

  /** Sends an event of one of Expo's modules. */
  emitFrom(module: string, event: string, payload: object): void {
    this.bridge.callBack((copy) => this.engine.expo.modules[module].emit(event, copy), payload)
  }

  fault(error: unknown): void {
    this.faults.add(this.bundle.withSources(stackOf(error)))
  }

  /** Those since the last time. */
  takeFaults(): string[] {
    const faults = [...this.faults]
    this.faults.clear()
    return faults
  }

  pass(milliseconds: number): Promise<void> {
    return this.clock.pass(milliseconds)
  }

  async until<Found>(what: string, find: () => Found | undefined | false): Promise<Found> {
    for (let waited = 0; waited < longestWait; waited += glance) {
      await this.pass(glance)
      const found = find()
      if (found) return found
    }
    const texts = this.views.all().filter(({ name }) => name === 'RCTText')
    throw new Error(`Waited in vain for ${what}. The phone shows: ${texts.map(textOf).join(' | ')}`)
  }

  /** Until the app has called a native function, such as "BleManager.scan", with this text in its arguments. */
  async untilCalled(name: string, text = ''): Promise<void> {
    await this.until(`a call of ${name} with "${text}"`, () =>
      this.bridge.calls.get(name)?.some((values) => JSON.stringify(values).includes(text)),
    )
  }

  /** The frontmost view with this label or text. */
  see(label: string): Promise<View> {
    const matches = (view: View) =>
      view.props.accessibilityLabel === label || (view.name === 'RCTText' && textOf(view) === label)
    return this.until(`"${label}"`, () => this.views.all().findLast(matches))
  }

  async press(label: string): Promise<void> {
    const view = await this.see(label)
    const touch = { identifier: 0, target: view.tag, pageX: 5, pageY: 5, timestamp: 1 }
    this.views.send(view, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] })
    await this.pass(50)
    this.views.send(view, 'topTouchEnd', { ...touch, touches: [], changedTouches: [touch] })
    await this.pass(500)
  }

  async type(label: string, text: string): Promise<void> {
    this.views.send(await this.see(label), 'topChange', { text, eventCount: 1 })
  }
}
