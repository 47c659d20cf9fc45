import { type Context } from 'node:vm'

import { Bridge } from './engine/Bridge'
import { Clock } from './engine/Clock'
import { createEngine } from './engine/context'
import { noteModules } from './engine/noteModules'
import { installNativeModules } from './native'
import { Connection } from './native/Connection'
import { type Device, type Hardware } from './native/played'
import { Views } from './native/Views'

/** All that ends when the app is killed: its engine with the timers, its views and its cookies. */
export class AppProcess {
  readonly clock: Clock
  readonly engine: Context
  /** The numbers of the modules that have run. */
  readonly modules: ReadonlySet<number>
  readonly bridge: Bridge
  readonly views: Views

  constructor(
    hardware: Hardware,
    { fault, restart }: { fault: (error: unknown) => void; restart: () => void },
    startTime = 0,
  ) {
    this.clock = new Clock(fault, startTime)
    this.engine = createEngine(this.clock)
    this.modules = noteModules(this.engine)
    this.bridge = new Bridge(this.engine, this.clock)
    const device: Device = {
      ...hardware,
      clock: this.clock,
      bridge: this.bridge,
      globals: this.engine,
      connection: new Connection(hardware.network, this.clock),
      emit: (event, payload) => this.emit(event, payload),
      restart,
      fault,
    }
    this.views = new Views(device)
    installNativeModules(device, this.views.play, device.browser.play)
  }

  /** Sends one of React Native's device events. */
  emit(event: string, payload: unknown): void {
    this.bridge.callBack((copy) => this.engine.__rctDeviceEventEmitter.emit(event, copy), payload)
  }

  /** Sends an event of one of Expo's modules. */
  emitFrom(module: string, event: string, payload: object): void {
    this.bridge.callBack((copy) => this.engine.expo.modules[module].emit(event, copy), payload)
  }
}
