/** What she does with her pumps and with the stopwatch, and the amounts that she enters. */
import { storePersistConfig } from '#/state/persistence/storePersistConfig'

import { type Pump } from '../Pump'
import { type Room } from './Room'

export const sessionOf = ({ pumpId }: Pump, index: number) => `${pumpId} ${index}`

export class Mother {
  /** The amounts that each session may end up with. Absent where she entered none. */
  readonly entered = new Map<string, number[]>()
  /** The same for the sessions that she has timed herself, by the id of the entry. */
  readonly byHand = new Map<string, number[]>()
  private amountByHand: number[] = []

  constructor(private readonly room: Room) {}

  readonly wait = (seconds: number) => this.room.timeline.advance(seconds * 1000)

  /** A whole session on a pump. */
  async pumps(pump: Pump, level: number, amount?: number) {
    await this.begins(pump, level, amount)
    pump.pause()
    await this.wait(2)
    pump.start()
    await this.pass(pump, 10)
    await this.ends(pump)
  }

  async begins(pump: Pump, level: number, amount?: number) {
    pump.start()
    this.room.log(`Session ${pump.currentIndex} of the ${pump.key} starts`)
    await this.pass(pump, 1)
    pump.setLevel(level)
    await this.pass(pump, 10 + level)
    if (amount) await this.enters(pump, amount)
  }

  async ends(pump: Pump) {
    this.room.log(`Session ${pump.currentIndex} of the ${pump.key} ends`)
    pump.end()
    await this.wait(8)
  }

  private async pass(pump: Pump, seconds: number) {
    await this.wait(seconds)
    pump.pass(seconds)
  }

  /** On the screen of the linked pump, for the session under way or for the last one. */
  async enters(pump: Pump, amount: number) {
    const shown = this.room.phone.app?.pumpAsShown()
    const isThisSession = shown?.isPumpSessionActive
      ? pump.isInSession
      : !pump.isInSession && shown?.savedIndex === pump.currentIndex
    if (!shown?.isConnected || shown.pumpId !== pump.pumpId || !isThisSession) return
    this.room.log(`She enters ${amount} ml for session ${pump.currentIndex}`)
    this.room.phone.app?.enterAmount(amount)
    const session = sessionOf(pump, pump.currentIndex)
    this.entered.set(session, await this.outcomesOf(amount))
  }

  /** The store is written a moment after each change, and a kill may come first. */
  private async outcomesOf(amount: number): Promise<number[]> {
    const moment = this.room.timeline.now()
    await this.wait(1)
    const mayBeLost = this.room.kills.some(
      (at) => at >= moment && at <= moment + storePersistConfig.delay,
    )
    return mayBeLost ? [amount, 0] : [amount]
  }

  private async appRuns() {
    while (!this.room.phone.app) await this.wait(1)
    return this.room.phone.app
  }

  async register(pump: Pump) {
    for (let attempt = 0; attempt < 20; attempt++) {
      const app = await this.appRuns()
      if (app.shownPumps().some(({ pumpId }) => pumpId === pump.pumpId)) return
      void app.registerPump(pump.pumpId, pump.model.label)
      await this.wait(10)
    }
  }

  /** She times some seconds with the stopwatch, and pauses it. */
  async startsByHand(amount: number) {
    ;(await this.appRuns()).steerPumping('start')
    await this.wait(9)
    ;(await this.appRuns()).steerPumping('pause')
    await this.entersByHand(amount)
  }

  async entersByHand(amount: number) {
    const app = await this.appRuns()
    this.room.log(`She enters ${amount} ml by hand`)
    app.enterByHand(amount)
    this.amountByHand = await this.outcomesOf(amount)
  }

  async savesByHand() {
    for (let attempt = 0; attempt < 20; attempt++) {
      const app = await this.appRuns()
      const id = app.pumpingByHand()
      if (!id) return
      this.room.log('She saves the session that was timed by hand')
      this.byHand.set(id, this.amountByHand)
      void app.savePumping()
      await this.wait(10)
    }
  }
}
