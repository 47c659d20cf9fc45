/** A phone and two pumps, and what goes wrong between them at given steps. */
import { type Phone } from '../../simulation/phone'
import { type Timeline } from '../../simulation/timeline'
import { Central } from '../Central'
import { type Pump } from '../Pump'

export const mishaps = ['outOfRange', 'bluetoothOff', 'killed', 'killedOffline'] as const

export interface Break {
  /** Counted from 0: whatever crosses the air, is written to the phone or is sent to the server. */
  step: number
  mishap: (typeof mishaps)[number]
  /** Until the pump is back, Bluetooth is on, or the app is started again. */
  seconds: number
}

const lastingSteps = ['batch', 'setItem', 'removeItem', 'multiSet', 'multiRemove', 'send']

export class Room {
  bluetooth: Central
  steps = 0
  /** The moments at which the app was killed. */
  readonly kills: number[] = []
  private breaks: readonly Break[] = []
  private isCounting = false

  constructor(
    readonly phone: Phone,
    readonly pumps: readonly [Pump, Pump],
    readonly timeline: Timeline,
    readonly log: (line: string) => void,
  ) {
    this.bluetooth = new Central([])
    phone.onStep = (what) => lastingSteps.includes(what) && this.step(what)
  }

  /** As the root does: the link begins a second after the start, and the dashboard downloads. */
  startApp() {
    const app = this.phone.start()
    const bluetooth = new Central(this.pumps)
    bluetooth.onStep = (what) => this.step(what)
    this.bluetooth = bluetooth
    this.timeline.after(1000, () => {
      if (this.phone.app !== app) return
      app.startLink(bluetooth)
      void app.refresh()
    })
    return app
  }

  /** Steps are counted from here on. */
  plan(breaks: readonly Break[]) {
    this.breaks = breaks
    this.isCounting = true
  }

  calmDown() {
    this.isCounting = false
  }

  private step(what: string) {
    if (!this.isCounting || !this.phone.app) return
    const step = this.steps++
    this.log(`${step} ${new Date(this.timeline.now()).toISOString().slice(14, 22)} ${what}`)
    const due = this.breaks.find((each) => each.step === step)
    if (!due) return
    this.log(`*** ${due.mishap} for ${due.seconds} s`)
    this.timeline.after(due.seconds * 1000, this.cause(due.mishap))
  }

  /** Returns what ends it. */
  private cause(mishap: Break['mishap']): () => void {
    const { phone, pumps, bluetooth } = this
    if (mishap === 'outOfRange') {
      // Never in the middle of the app's own code.
      const near = pumps.filter(({ isInRange }) => isInRange)
      queueMicrotask(() => near.forEach((pump) => pump.leaveRange()))
      return () => near.forEach((pump) => pump.comeBack())
    }
    if (mishap === 'bluetoothOff') {
      queueMicrotask(() => bluetooth.setAdapter('PoweredOff'))
      return () => bluetooth.setAdapter('PoweredOn')
    }
    this.kills.push(this.timeline.now())
    phone.kill()
    bluetooth.kill()
    return () => {
      if (mishap === 'killedOffline') {
        phone.isConnected = false
        this.timeline.after(45_000, () => phone.connect(true))
      }
      this.startApp()
    }
  }
}
