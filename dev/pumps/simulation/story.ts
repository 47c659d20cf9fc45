/** What the mother does, whatever happens to her phone: she pairs a used pump, and pumps with and without it. */
import { storePersistConfig } from '#/state/persistence/storePersistConfig'

import { type Room } from './Room'

/** By the session's index: the amounts that it may end up with. Absent where she entered none. */
export type Entered = Map<number, number[]>

export async function tellStory(room: Room): Promise<Entered> {
  const { phone, pump, timeline, log } = room
  const entered: Entered = new Map()
  const wait = (seconds: number) => timeline.advance(seconds * 1000)

  async function pumpFor(seconds: number) {
    await wait(seconds)
    pump.pass(seconds)
  }

  async function enter(amount: number) {
    const shown = phone.app?.pumpAsShown()
    if (!shown?.isConnected || !shown.isPumpSessionActive) return
    log(`She enters ${amount} ml for session ${pump.currentIndex}`)
    const moment = timeline.now()
    phone.app?.enterAmount(amount)
    await wait(1)
    // The store is written a moment after each change, and a kill may come first.
    const mayBeLost = room.kills.some(
      (at) => at >= moment && at <= moment + storePersistConfig.delay,
    )
    entered.set(pump.currentIndex, mayBeLost ? [amount, 0] : [amount])
  }

  async function session(level: number, amount?: number) {
    pump.start()
    log(`Session ${pump.currentIndex} starts`)
    await pumpFor(1)
    pump.setLevel(level)
    await pumpFor(10 + level)
    if (amount) await enter(amount)
    pump.pause()
    await wait(2)
    pump.start()
    await pumpFor(10)
    log(`Session ${pump.currentIndex} ends`)
    pump.end()
    await wait(8)
  }

  pump.record({ seconds: 610, minutesAgo: 300 })
  pump.record({ seconds: 725, minutesAgo: 120 })
  pump.switchOn()
  for (let attempt = 0; attempt < 20 && !phone.app?.pumpAsShown().isPaired; attempt++) {
    log('She pairs the pump')
    void phone.app?.pair(room.bluetooth, pump.key)
    await wait(20)
  }

  await session(4, 110)
  await session(6, 70)
  log('She leaves the phone behind')
  pump.leaveRange()
  await session(2)
  await session(7)
  pump.comeBack()
  await wait(2)
  await session(5, 45)
  await session(8)
  return entered
}
