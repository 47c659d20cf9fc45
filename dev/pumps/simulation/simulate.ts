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
import { type Entered, tellStory } from './story'

export interface Run {
  model: ModelKey
  temper: TemperName
  breaks: Break[]
}

const minute = 60_000

type Entry = Partial<
  Pick<
    Tracking,
    'id' | 'pumpRecordId' | 'trackAt' | 'durationTotal' | 'deviceLevel' | 'amountTotal'
  >
>

function compare(pump: Pump, entered: Entered, entries: Entry[], milkFrom: unknown[]): string[] {
  const problems = pump.sessions.flatMap(({ index, start, seconds, level }) => {
    const [entry, ...others] = entries.filter(({ pumpRecordId }) => pumpRecordId === index)
    if (!entry) return `session ${index} is missing`
    if (others.length > 0) return `session ${index} is there ${others.length + 1} times`
    const { id, trackAt = '', durationTotal, deviceLevel, amountTotal = 0 } = entry
    const bottles = milkFrom.filter((from) => from === id).length
    const checks = {
      [`${amountTotal} ml`]: (entered.get(index) ?? [0]).includes(amountTotal),
      [`${bottles} bottles`]: bottles === (amountTotal > 0 ? 1 : 0),
      [`${durationTotal} seconds`]: durationTotal === seconds,
      [`level ${deviceLevel}`]: deviceLevel === level,
      [`the start ${trackAt}`]: Math.abs(Date.parse(trackAt) / 1000 - start) <= 2,
    }
    return Object.keys(checks).flatMap((found) =>
      checks[found] ? [] : `session ${index} has ${found}`,
    )
  })
  if (entries.length > pump.sessions.length) problems.push('there are more entries than sessions')
  return problems
}

export async function simulate(
  code: Script,
  { model, temper, breaks }: Run,
  log: (line: string) => void = () => {},
): Promise<{ steps: number; problems: string[] }> {
  const timeline = new Timeline(Date.parse('2026-03-02T08:00:00Z'))
  const restoreClock = replaceClock(timeline.now)
  const server = await startServer({ sampleDays: 0, appFolder: __dirname, temper })
  const world = { code, random: createRandom(1), timeline, server, weather: calm, log }
  const phone = new Phone('nora', world)
  const pump = new Pump(model)
  const room = new Room(phone, pump, timeline, log)
  try {
    const first = phone.start()
    await timeline.advance(minute)
    void first.signIn(server.signIn('nora').refreshToken).then(first.refresh)
    await timeline.advance(minute)
    phone.kill()
    room.startApp()
    await timeline.advance(minute)

    room.plan(breaks)
    const entered = await tellStory(room)
    await timeline.advance(5000)
    room.calmDown()
    await timeline.advance(3 * minute)

    const { app } = phone
    if (!app) throw new Error('The app was not started again')
    const isOfPump = ({ pumpId }: { pumpId?: string }) => pumpId === pump.pumpId
    const sources = (containers: { createdFrom?: string }[]) =>
      containers.map((each) => each.createdFrom)
    const onPhone = (await app.read('Tracking')).filter(isOfPump)
    const onServer = server.store.all('trackings').filter(isOfPump)
    const milkOnPhone = sources(await app.read('VirtualFreezerSchema'))
    const milkOnServer = sources(server.store.all('milkContainers'))
    const { isConnected, isPumpSessionActive } = app.pumpAsShown()
    const problems = [
      ...compare(pump, entered, onPhone, milkOnPhone).map((text) => `on the phone ${text}`),
      ...compare(pump, entered, onServer, milkOnServer).map((text) => `on the server ${text}`),
      ...(onPhone.every(({ isSync }) => isSync) ? [] : ['a session is still unsent']),
      ...(isConnected ? [] : ['the pump is not linked']),
      ...(isPumpSessionActive ? ['a session is still shown'] : []),
      ...app.errors(),
    ]
    return { steps: room.steps, problems }
  } finally {
    phone.kill()
    room.bluetooth.kill()
    await server.close()
    restoreClock()
  }
}
