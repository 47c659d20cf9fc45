/**
 * What the storage layer adds to the database engine, with three years of entries stored. Each figure
 * is a ratio: the app's own call against the same SQL run bare on the engine, in turns, by medians.
 */
import { performance } from 'node:perf_hooks'

import { databaseFiles, type SqlStatement } from '#/platform/database'
import { getEntryPage, getLatestEntries } from '#/storage/entries'
import { type StoredChanges } from '#/storage/records'
import { createAllTrackedItems, createTrackedItem } from '#/storage/trackings'
import { getUnsent } from '#/storage/unsent'
import { markMoment } from '#/storage/underway'
import { files } from '../App/platform/database/index.test-twin'

import { printRatio } from './figures'

const user = 'mother@example.com'
const babies = ['baby-1', 'baby-2'] as const

let made = 0

/** Every 79 minutes one entry, alternately of both babies: 20,000 in three years. */
function nextEntry(): StoredChanges['Tracking'] {
  const number = made++
  const minutes = number * 79
  const trackAt = new Date(Date.UTC(2024, 0, 1) + minutes * 60_000).toISOString().slice(0, 19)
  return {
    id: crypto.randomUUID(),
    trackingType: 1 + (number % 5),
    babyId: babies[number % 2] ?? '',
    userId: user,
    memberId: 'member-1',
    trackAt: `${trackAt}+01:00`,
    createdAt: `${trackAt}+01:00`,
    remark: number % 7 === 0 ? 'Slept badly, drank well' : '',
    picture: '',
    confirmed: true,
    quickTracking: true,
    isBadSession: false,
    isMother: false,
    isSync: true,
    durationLeft: 300,
    durationRight: 240,
    durationTotal: 540,
    lastBreast: 1,
  }
}

const entries = (count: number) => Array.from({ length: count }, nextEntry)

/** The statements that the storage layer sends last. While `isHeld`, they go no further. */
const sent = { statements: [] as readonly SqlStatement[], isHeld: false }

function listen() {
  const { open } = databaseFiles
  databaseFiles.open = async (name) => {
    const database = await open(name)
    return {
      ...database,
      all: async (query) => {
        sent.statements = [query]
        return sent.isHeld ? [] : database.all(query)
      },
      batch: async (statements) => {
        sent.statements = statements
        return sent.isHeld ? [] : database.batch(statements)
      },
    }
  }
}

function engine() {
  const file = files.get('records.db')
  if (!file) throw new Error('The database is not open')
  return file
}

function readBare([query]: readonly SqlStatement[]) {
  const statement = engine().prepare(query?.sql ?? '')
  statement.bind([...(query?.params ?? [])])
  const rows = []
  while (statement.step()) rows.push(statement.get())
  statement.free()
  return rows
}

function writeBare(statements: readonly SqlStatement[]) {
  const file = engine()
  const prepared = new Map<string, ReturnType<typeof file.prepare>>()
  file.run('BEGIN')
  for (const { sql, params } of statements) {
    const statement = prepared.get(sql) ?? file.prepare(sql)
    prepared.set(sql, statement)
    statement.run([...params])
  }
  file.run('COMMIT')
  for (const statement of prepared.values()) statement.free()
}

async function time(work: () => unknown) {
  const start = performance.now()
  await work()
  return performance.now() - start
}

async function compare(
  name: string,
  aim: number,
  rounds: number,
  makeCall: () => () => Promise<unknown>,
  bare: (statements: readonly SqlStatement[]) => unknown,
) {
  const own: number[] = []
  const engineOnly: number[] = []
  for (let round = 0; round < rounds; round++) {
    own.push(await time(makeCall()))
    sent.isHeld = true
    await makeCall()()
    sent.isHeld = false
    engineOnly.push(await time(() => bare(sent.statements)))
  }
  printRatio(name, aim, own, engineOnly)
}

async function run() {
  listen()
  for (let page = 0; page < 40; page++) await createAllTrackedItems(entries(500), markMoment())
  for (const entry of entries(20)) await createTrackedItem(entry)

  const month = { from: '2026-03-01', to: '2026-03-31' }
  await compare(
    "read one baby's month",
    1.5,
    200,
    () => () => getEntryPage({ of: { babyId: 'baby-1' }, days: month }, -1),
    readBare,
  )
  await compare(
    'read the latest three entries',
    1.5,
    1000,
    () => () => getLatestEntries('baby-1', 3),
    readBare,
  )
  await compare(
    'read all unsent entries',
    1.5,
    1000,
    () => () => getUnsent('Tracking', user),
    readBare,
  )
  const writeOne = () => {
    const entry = nextEntry()
    return () => createTrackedItem(entry)
  }
  await compare('write one entry', 2, 1000, writeOne, writeBare)
  const merge = () => {
    const page = entries(500)
    return () => createAllTrackedItems(page, markMoment())
  }
  await compare('write 500 downloaded entries', 2, 30, merge, writeBare)
}

void run()
