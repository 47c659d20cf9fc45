/** What the mother does, whatever happens to her phone: she pairs a used pump, and pumps with and without it. */
import { type Room } from './Room'
import { Mother } from './Mother'

/**
 * Goes on whatever state the phone is in, and returns the mother, whose record of amounts is what
 * the entries are later checked against.
 */
export async function tellStory(room: Room): Promise<Mother> {
  const mother = new Mother(room)
  const [pump, other] = room.pumps
  const { wait } = mother

  // Both sessions are stored before pairing and get no amount, so they must arrive by download
  // with 0 ml.
  pump.record({ seconds: 610, minutesAgo: 300 })
  pump.record({ seconds: 725, minutesAgo: 120 })
  pump.switchOn()
  // The app may be gone when she tries, hence the repeats: 20 times 20 seconds at most, after
  // which the story goes on unpaired.
  for (let attempt = 0; attempt < 20 && !room.phone.app?.pumpAsShown().isPaired; attempt++) {
    room.log('She pairs the pump')
    void room.phone.app?.pair(room.bluetooth, pump.key)
    await wait(20)
  }

  await mother.pumps(pump, 4, 110)
  await mother.pumps(pump, 6, 70)
  room.log('She leaves the phone behind')
  pump.leaveRange()
  await mother.pumps(pump, 2)
  await mother.pumps(pump, 7)
  pump.comeBack()
  await wait(2)
  await mother.pumps(pump, 5, 45)
  await mother.pumps(pump, 8)

  room.log('Every session keeps its own amount: she pauses one by hand, and pumps')
  await mother.startsByHand(31)
  await mother.pumps(pump, 3)
  await mother.savesByHand()

  room.log('The pump goes out of range in mid-session, and she takes the other one, and then none')
  // This session stays open while the other pump and the stopwatch are used, and ends only further
  // down, still out of range.
  await mother.begins(pump, 5, 91)
  pump.leaveRange()
  await mother.register(other)
  other.switchOn()
  await wait(8)
  await mother.pumps(other, 4)
  other.switchOff()
  await mother.startsByHand(32)
  await mother.savesByHand()
  await mother.ends(pump)
  pump.comeBack()
  await wait(8)

  room.log('She enters an amount without starting anything, and then pumps')
  await mother.entersByHand(33)
  await mother.pumps(pump, 6)
  room.log('She measures the milk only now')
  await mother.enters(pump, 92)
  await wait(4)
  // Has no amount of its own, so the 92 ml must not slip over to it.
  await mother.pumps(pump, 2)
  return mother
}
