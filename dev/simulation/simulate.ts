/**
 * One simulated family: a mother with phone and tablet, her caregiver and their server. Thousands of
 * things happen, until all is calm and every phone has read what the server has. Then all have to agree,
 * with each other and with what the people asked for, and nobody's phone may have undone a change.
 */
import { type Script } from 'node:vm'

import { type TemperName } from '../server/temper'

import { findProblems, type Verdict } from './judge/agreement'
import { Person } from './person'
import { calm, type Phone, type Weather } from './phone'
import { openPhone, startWorld } from './world'

const minute = 60_000
const day = 24 * 60 * minute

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

export async function simulate(code: Script, { steps, ...options }: Options): Promise<Verdict> {
  const { world, end } = await startWorld(code, options)
  const { random, timeline, witness, log } = world
  /** Some families leave their phones alone for days. */
  const hasHolidays = options.seed % 4 === 0
  const phones: Phone[] = []
  try {
    phones.push(await openPhone(world, 'nora'))
    phones.push(await openPhone(world, 'tablet', 'nora'))
    phones.push(await openPhone(world, 'jonas'))
    const people = phones.map((phone) => new Person(phone, world))
    for (let step = 0; step < steps; step += 1) {
      if (random.chance(0.03)) world.weather = random.pick(weathers)
      const person = people[random.whole(0, people.length - 1)]
      if (!person) continue
      const problems = await person.look()
      if (problems.length > 0) return { losses: witness.losses.map(({ text }) => text), problems }
      const thing = await person.act()
      log(`${step} ${new Date(timeline.now()).toISOString()} ${person.phone.user} ${thing}`)
      const isAway = hasHolidays && random.chance(0.03)
      const pause = isAway ? 6 * day : random.pick([0, 500, 2000, 5000, 20_000, 20 * minute])
      await timeline.advance(random.between(0, pause))
    }
    world.weather = calm
    return await findProblems(world, people)
  } finally {
    await end(phones)
  }
}
