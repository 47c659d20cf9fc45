/**
 * One simulated family: thousands of things happen to two phones and their server, until all is calm
 * and both phones have read what the server has. Then the three have to agree, and with what the
 * people did.
 */
import { type Script } from 'node:vm'

import { replaceClock } from '#/platform/clock'

import { createRandom } from '../server/samples/random'
import { startServer } from '../server/server'

import { findProblems } from './agreement'
import { Person } from './people'
import { calm, Phone, type Weather, type World } from './phone'
import { Stories, toVersion } from './story'
import { Timeline } from './timeline'

const minute = 60_000
const start = Date.parse('2026-03-02T08:00:00Z')

const weathers: readonly [Weather, ...Weather[]] = [
  calm,
  {
    slow: 20,
    faults: [
      [10, 'lose'],
      [5, 'vanish'],
    ],
  },
  {
    slow: 2,
    faults: [
      [15, 'expire'],
      [5, 'refuse'],
    ],
  },
  {
    slow: 2,
    faults: [
      [10, { status: 500 }],
      [10, { status: 503 }],
      [5, 'lose'],
    ],
  },
]

export interface Options {
  seed: number
  steps: number
  log?(line: string): void
}

/** Resolves to what is wrong in the end: nothing, if all is well. */
export async function simulate(
  code: Script,
  { seed, steps, log = () => {} }: Options,
): Promise<string[]> {
  const random = createRandom(seed)
  const timeline = new Timeline(start)
  const restoreClock = replaceClock(timeline.now)
  const server = await startServer({ sampleDays: 0, appFolder: __dirname })
  const world: World = { code, random, timeline, server, weather: calm, log }
  const stories = new Stories()
  for (const baby of server.store.all('babies')) {
    stories.of('AddBaby', baby.id).original = toVersion('AddBaby', baby)
  }
  const photos = new Map<string, string>()
  const people = ['nora', 'jonas'].map(
    (name) => new Person(new Phone(name, world), world, stories, photos),
  )
  try {
    for (const { phone } of people) {
      const app = phone.start()
      await timeline.advance(minute)
      void app.signIn(server.signIn(phone.name).refreshToken).then(app.refresh)
      await timeline.advance(minute)
    }
    for (let step = 0; step < steps; step += 1) {
      if (random.chance(0.03)) world.weather = random.pick(weathers)
      const person = random.pick([people[0]!, people[1]!])
      const wrong = await person.look()
      if (wrong.length > 0) return wrong
      const thing = await person.act()
      log(`${step} ${new Date(timeline.now()).toISOString()} ${person.phone.name} ${thing}`)
      const pause = random.pick([0, 500, 2000, 5000, 20_000, 20 * minute])
      await timeline.advance(random.between(0, pause))
    }
    world.weather = calm
    return await findProblems(
      world,
      people.map(({ phone }) => phone),
      stories,
      photos,
    )
  } finally {
    for (const { phone } of people) phone.kill()
    await server.close()
    restoreClock()
  }
}
