import { runInContext } from 'node:vm'
import { type SqlJsStatic } from 'sql.js'

import { type OperatingSystem } from '#/platform/os/types'

import { type LocalServer } from '../server/server'
import { AppProcess } from './AppProcess'
import { Bundle } from './Bundle'
import { Camera } from './native/Camera'
import { Disk } from './native/Disk'
import { linkedPackages } from './native/linking'
import { networkState } from './native/network'
import { type Hardware } from './native/played'
import { SignInBrowser } from './native/SignInBrowser'
import { isLabelled, textOf, type View } from './native/Views'

/** Milliseconds of the phone's own time. */
const longestWait = 15_000
const glance = 100

const stackOf = (error: unknown): string => Object(error).stack ?? String(error)

/** One system's bundle with its played native side, and what a person does with it. */
export class Phone {
  readonly bundle: Bundle
  /** The one that runs now, or that `start` will run. */
  app: AppProcess
  readonly browser: SignInBrowser
  readonly camera: Camera
  private readonly hardware: Hardware
  private readonly faults = new Set<string>()

  constructor(
    readonly os: OperatingSystem,
    readonly server: LocalServer,
    sqlite: SqlJsStatic,
  ) {
    this.bundle = new Bundle(os)
    const disk = new Disk(sqlite)
    this.browser = new SignInBrowser(server.address)
    this.camera = new Camera(disk)
    this.hardware = {
      os,
      packages: linkedPackages(os),
      disk,
      network: { serverAddress: server.address, isOnline: true },
      pumps: Object.values(server.pumps),
      zone: { name: Intl.DateTimeFormat().resolvedOptions().timeZone },
      links: { latest: null },
      browser: this.browser,
      camera: this.camera,
    }
    this.app = new AppProcess(this.hardware, this)
  }

  /** Runs the bundle and starts its root component, as the native shell does when a link opens it. */
  start(link: string | null = null): void {
    this.hardware.links.latest = link
    process.env.TZ = this.hardware.zone.name
    this.bundle.script.runInContext(this.app.engine)
    const root = this.copy({ rootTag: 11, initialProps: {}, fabric: true })
    this.app.engine.RN$AppRegistry.runApplication('Talvessa', root)
  }

  get disk(): Disk {
    return this.hardware.disk
  }

  /** Without notice to the app. Only what it has stored is there at the next start. */
  kill(): void {
    this.hardware.disk.closeDatabases()
    this.end()
  }

  /** As the app asks for it, in the same process. Android's library leaves the databases open there. */
  readonly restart = (): void => {
    if (this.os === 'ios') this.hardware.disk.closeDatabases()
    this.end()
    this.start(this.hardware.links.latest)
  }

  private end() {
    const { clock } = this.app
    clock.stop()
    this.app = new AppProcess(this.hardware, this, clock.elapsed)
  }

  /** With the app in the background. */
  flyTo(zone: string): void {
    this.app.emit('appStateDidChange', { app_state: 'background' })
    this.hardware.zone.name = zone
    this.app.emit('appStateDidChange', { app_state: 'active' })
  }

  setOnline(isOnline: boolean): void {
    this.hardware.network.isOnline = isOnline
    this.app.emit('netInfo.networkStatusDidChange', networkState(isOnline))
  }

  /** What a file of the running app exports. The file runs now, unless it has already. */
  load<Exports>(file: string): Exports {
    const id = this.bundle.modules.get(file)
    if (id === undefined) throw new Error(`${file} is not in the bundle.`)
    // The usual way would hand an error to the app, which drops its stack.
    return this.app.engine.__r.unguarded(id)
  }

  /** For a value that is given to the app. */
  copy<Value>(value: Value): Value {
    return value && runInContext(`(${JSON.stringify(value)})`, this.app.engine)
  }

  readonly fault = (error: unknown): void => {
    this.faults.add(this.bundle.withSources(stackOf(error)))
  }

  /** Those since the last time. */
  takeFaults(): string[] {
    const faults = [...this.faults]
    this.faults.clear()
    return faults
  }

  pass(milliseconds: number): Promise<void> {
    return this.app.clock.pass(milliseconds)
  }

  /** Of all screens and dialogs, also those behind others. */
  texts(): string {
    const texts = this.app.views.all().filter(({ name }) => name === 'RCTText')
    return texts.map(textOf).join(' | ')
  }

  async until<Found>(what: string, find: () => Found | undefined | false): Promise<Found> {
    for (let waited = 0; waited < longestWait; waited += glance) {
      await this.pass(glance)
      const found = find()
      if (found) return found
    }
    throw new Error(`Waited in vain for ${what}. The phone shows: ${this.texts()}`)
  }

  /**
   * Until a native function, such as "BleManager.scan", has been called with this text in its
   * arguments and has not failed. Earlier calls count too.
   */
  async untilCalled(name: string, text = ''): Promise<void> {
    await this.until(`a call of ${name} with "${text}"`, () =>
      this.app.bridge.calls.get(name)?.some((values) => JSON.stringify(values).includes(text)),
    )
  }

  /** For a call that an earlier step may have made too. */
  forgetCalls(): void {
    this.app.bridge.calls.clear()
  }

  /** The frontmost view with this label or text. */
  see(label: string): Promise<View> {
    const matches = (view: View) => isLabelled(view, label)
    return this.until(`"${label}"`, () => {
      const { views } = this.app
      return !views.isCovered && views.all().findLast(matches)
    })
  }

  async press(label: string): Promise<void> {
    const view = await this.see(label)
    const touch = { identifier: 0, target: view.tag, pageX: 5, pageY: 5, timestamp: 1 }
    this.app.views.send(view, 'topTouchStart', {
      ...touch,
      touches: [touch],
      changedTouches: [touch],
    })
    await this.pass(50)
    this.app.views.send(view, 'topTouchEnd', { ...touch, touches: [], changedTouches: [touch] })
    await this.pass(500)
  }

  async type(label: string, text: string): Promise<void> {
    this.app.views.send(await this.see(label), 'topChange', { text, eventCount: 1 })
  }
}
