/**
 * One simulated family: thousands of things happen to two phones and their server, until all is calm
 * and both phones have read what the server has. Then the three have to agree, and with what the
 * people did.
 */
import { type Script } from 'node:vm'

import { replaceClock } from '#/platform/clock'

import { createRandom } from '../server/samples/random'
import { startServer } from '../server/server'
import { type TemperName } from '../server/temper'

import { findProblems } from './agreement'
import { Person } from './person'
import { calm, Phone, type Weather, type World } from './phone'
import { Stories, toVersion } from './story'
import { Timeline } from './timeline'

const minute = 60_000
const day = 24 * 60 * minute
const start = Date.parse('2026-03-02T08:00:00Z')

const weathers: readonly [Weather, ...Weather[]] = [
  calm,
  { slow: 20, lose: 10, vanish: 5 },
  { slow: 2, expire: 15, refuse: 5 },
  { slow: 2, error: 10, gateway: 10, lose: 5 },
]

export interface Options {
  seed: number
  steps: number
  temper: TemperName
  log?(line: string): void
}

/** Resolves to what is wrong in the end: nothing, if all is well. */
export async function simulate(
  code: Script,
  { seed, steps, temper, log = () => {} }: Options,
): Promise<string[]> {
  const random = createRandom(seed)
  const timeline = new Timeline(start)
  const restoreClock = replaceClock(timeline.now)
  const server = await startServer({ sampleDays: 0, appFolder: __dirname, temper })
  const stories = new Stories()
  const photos = new Map<string, string>()
  const world: World = { code, random, timeline, server, stories, photos, weather: calm, log }
  for (const baby of server.store.all('babies')) {
    stories.of('AddBaby', baby.id).original = toVersion('AddBaby', baby)
  }
  for (const { id, mother } of server.store.all('accounts')) {
    stories.of('UserMotherProfile', id).original = toVersion('UserMotherProfile', mother)
  }
  const phones = [new Phone('nora', world), new Phone('jonas', world)] as const
  const nora = new Person(phones[0], world)
  const jonas = new Person(phones[1], world)
  /** Some families leave their phones alone for days. */
  const hasHolidays = seed % 4 === 0
  try {
    for (const phone of phones) {
      const app = phone.start()
      await timeline.advance(minute)
      void app.signIn(server.signIn(phone.name).refreshToken).then(app.refresh)
      await timeline.advance(minute)
    }
    for (let step = 0; step < steps; step += 1) {
      if (random.chance(0.03)) world.weather = random.pick(weathers)
      const person = random.pick([nora, jonas])
      const wrong = await person.look()
      if (wrong.length > 0) return wrong
      const thing = await person.act()
      log(`${step} ${new Date(timeline.now()).toISOString()} ${person.phone.name} ${thing}`)
      const isAway = hasHolidays && random.chance(0.03)
      const pause = isAway ? 6 * day : random.pick([0, 500, 2000, 5000, 20_000, 20 * minute])
      await timeline.advance(random.between(0, pause))
    }
    world.weather = calm
    return await findProblems(world, phones, start)
  } finally {
    for (const phone of phones) phone.kill()
    await server.close()
    restoreClock()
  }
}
