/** A server and the time that all phones share, with a judge beside them. */
import { type Script } from 'node:vm'

import { replaceClock } from '#/platform/clock'

import { createRandom } from '../server/samples/random'
import { startServer } from '../server/server'
import { type TemperName } from '../server/temper'

import { valuesOf } from './judge/values'
import { Wishes } from './judge/wishes'
import { Witness } from './judge/witness'
import { calm, Phone, type World } from './phone'
import { Timeline } from './timeline'

const minute = 60_000
export const start = Date.parse('2026-03-02T08:00:00Z')

interface Options {
  seed: number
  temper: TemperName
  log?(line: string): void
}

/** Whoever starts a world has to end it, with all its phones. */
export async function startWorld(code: Script, { seed, temper, log = () => {} }: Options) {
  const timeline = new Timeline(start)
  const restoreClock = replaceClock(timeline.now)
  const server = await startServer({ sampleDays: 0, appFolder: __dirname, temper })
  const wishes = new Wishes()
  let numbers = 60
  const world: World = {
    code,
    timeline,
    server,
    wishes,
    log,
    random: createRandom(seed),
    weather: calm,
    witness: new Witness(server.store, wishes, timeline),
    photos: new Map(),
    newNumber: () => (numbers += 1),
  }
  for (const table of ['babies', 'accounts', 'caregivers'] as const) {
    for (const record of server.store.all(table)) {
      wishes.of(table, record.id).original = valuesOf(table, record)
    }
  }
  async function end(phones: readonly Phone[]) {
    for (const phone of phones) phone.kill()
    await server.close()
    restoreClock()
  }
  return { world, end }
}

/** The account has signed in on it and seen everything. */
export async function openPhone(world: World, name: string, account = name): Promise<Phone> {
  const { timeline, server } = world
  const phone = new Phone(name, world, account)
  const app = phone.start()
  await timeline.advance(minute)
  void app.signIn(server.signIn(account).refreshToken).then(app.refresh)
  await timeline.advance(minute)
  return phone
}
