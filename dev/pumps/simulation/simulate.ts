/** The story once, with some breaks. In the end phone and server must each have every session, once. */
import { type Script } from 'node:vm'

import { replaceClock } from '#/platform/clock'
import { type Tracking } from '#/storage/records'

import { createRandom } from '../../server/samples/random'
import { startServer } from '../../server/server'
import { type TemperName } from '../../server/temper'
import { calm, Phone } from '../../simulation/phone'
import { Timeline } from '../../simulation/timeline'
import { type ModelKey } from '../models'
import { Pump } from '../Pump'
import { type Break, Room } from './Room'
import { type Mother, sessionOf } from './Mother'
import { tellStory } from './story'

/**
 * Has to survive JSON both ways, since a failed run is printed as text and read back through
 * `--run`.
 */
export interface Run {
  model: ModelKey
  temper: TemperName
  breaks: Break[]
}

const minute = 60_000

type Entry = Partial<
  Pick<
    Tracking,
    'id' | 'pumpId' | 'pumpRecordId' | 'trackAt' | 'durationTotal' | 'deviceLevel' | 'amountTotal'
  >
>

/**
 * Holds one list of entries, from the phone or from the server, against what the pumps stored and
 * the mother entered. Returns a phrase for each difference, and an empty list when all is well.
 */
function compareWith(
  pumps: readonly Pump[],
  { entered, byHand }: Mother,
  entries: Entry[],
  milkFrom: unknown[],
): string[] {
  // A session without an entered amount must have 0 ml. Where a kill may have swallowed the
  // amount, as with [110, 0], both 110 ml with one bottle and 0 ml with none will pass, but 110 ml
  // without a bottle is a problem.
  const amountProblems = ({ id, amountTotal = 0 }: Entry, allowed: readonly number[] = [0]) => {
    const bottles = milkFrom.filter((from) => from === id).length
    return [
      ...(allowed.includes(amountTotal) ? [] : [`${amountTotal} ml`]),
      ...(bottles === (amountTotal > 0 ? 1 : 0) ? [] : [`${bottles} bottles`]),
    ]
  }

  const onPumps = pumps.flatMap((pump) =>
    pump.sessions.flatMap(({ index, start, seconds, level }) => {
      const name = `session ${index} of the ${pump.key}`
      const isIts = (entry: Entry) => entry.pumpId === pump.pumpId && entry.pumpRecordId === index
      const [entry, ...others] = entries.filter(isIts)
      // A missing or repeated session ends here with a single string, which `flatMap` takes as
      // well as an array; comparing its fields would say nothing more.
      if (!entry) return `${name} is missing`
      if (others.length > 0) return `${name} is there ${others.length + 1} times`
      const { trackAt = '', durationTotal, deviceLevel } = entry
      // The start may be 2 seconds off, while duration and level must match exactly. An absent
      // `trackAt` parses to NaN, which fails the comparison and is therefore reported too.
      return [
        ...amountProblems(entry, entered.get(sessionOf(pump, index))),
        ...(durationTotal === seconds ? [] : [`${durationTotal} seconds`]),
        ...(deviceLevel === level ? [] : [`level ${deviceLevel}`]),
        ...(Math.abs(Date.parse(trackAt) / 1000 - start) <= 2 ? [] : [`the start ${trackAt}`]),
      ].map((found) => `${name} has ${found}`)
    }),
  )
  const timedByHand = [...byHand].flatMap(([id, amounts]) => {
    const entry = entries.find((each) => each.id === id)
    if (!entry) return 'a session that was timed by hand is missing'
    return amountProblems(entry, amounts).map((found) => `one that was timed by hand has ${found}`)
  })
  // Catches entries that match no session at all, which the searches above would pass over.
  const count = byHand.size + pumps.reduce((sum, { sessions }) => sum + sessions.length, 0)
  const surplus = entries.length > count ? ['there are more entries than sessions'] : []
  return [...onPumps, ...timedByHand, ...surplus]
}

/**
 * Plays one run on simulated time and returns the number of steps counted along with the problems.
 * The caller first does this without breaks, to learn how many steps there are to break at. The
 * fixed date and random seed help a printed run to go the same way again.
 */
export async function simulate(
  code: Script,
  { model, temper, breaks }: Run,
  log: (line: string) => void = () => {},
): Promise<{ steps: number; problems: string[] }> {
  const timeline = new Timeline(Date.parse('2026-03-02T08:00:00Z'))
  // Comes before the server and the phone are set up, so that they start out on simulated time.
  const restoreClock = replaceClock(timeline.now)
  const server = await startServer({ sampleDays: 0, appFolder: __dirname, temper })
  const world = { code, random: createRandom(1), timeline, server, weather: calm, log }
  const phone = new Phone('nora', world)
  const pumps = [new Pump(model), new Pump('UnaroHandsfree')] as const
  const room = new Room(phone, pumps, timeline, log)
  try {
    const first = phone.start()
    await timeline.advance(minute)
    // Not awaited: the simulated minute that follows is what gives the sign-in and the refresh
    // time to finish.
    void first.signIn(server.signIn('nora').refreshToken).then(first.refresh)
    await timeline.advance(minute)
    // The first app only signed in and never got a link. `startApp` starts another one with a
    // `Central`, and links it a second later.
    phone.kill()
    room.startApp()
    await timeline.advance(minute)

    // Step 0 is the first one after this call, so signing in and starting up are never broken.
    room.plan(breaks)
    const mother = await tellStory(room)
    await timeline.advance(5000)
    // No new break begins from here on, but those under way still run out. With 38 seconds and
    // then 45 offline, the longest that the command plans, the network is back after 83 of the 180
    // seconds that follow.
    room.calmDown()
    await timeline.advance(minute)
    // The other one may still have something to tell.
    pumps[0].leaveRange()
    // With the first pump away the link is free for this one, which the story left switched off.
    // The check for a linked pump below relies on it.
    pumps[1].switchOn()
    await timeline.advance(2 * minute)

    const { app } = phone
    if (!app) throw new Error('The app was not started again')
    const isPumping = ({ trackingType }: { trackingType?: number }) => trackingType === 2
    const sources = (containers: { createdFrom?: string }[]) =>
      containers.map((each) => each.createdFrom)
    const onPhone = (await app.read('Tracking')).filter(isPumping)
    const onServer = server.store.all('trackings').filter(isPumping)
    const milkOnPhone = sources(await app.read('VirtualFreezerSchema'))
    const milkOnServer = sources(server.store.all('milkContainers'))
    const { isConnected, isPumpSessionActive } = app.pumpAsShown()
    const problems = [
      ...compareWith(pumps, mother, onPhone, milkOnPhone).map((text) => `on the phone ${text}`),
      ...compareWith(pumps, mother, onServer, milkOnServer).map((text) => `on the server ${text}`),
      ...(onPhone.every(({ isSync }) => isSync) ? [] : ['a session is still unsent']),
      ...(isConnected ? [] : ['the pump is not linked']),
      ...(isPumpSessionActive ? ['a session is still shown'] : []),
      ...app.errors(),
    ]
    return { steps: room.steps, problems }
  } finally {
    // Runs after a failure as well. The app and its Bluetooth stop before the server closes, and
    // the real clock comes back last.
    phone.kill()
    room.bluetooth.kill()
    await server.close()
    restoreClock()
  }
}
