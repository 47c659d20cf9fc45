import { type PumpSession } from '#/state/home/pumpSessions'

import { classify } from '../variants'

import { afterStoring, atLinkStart, beforeStoring } from './importProgress'
import { countsAnew, findRecordOf, startOf } from './sessionRules'

test.each([
  ['calyra', 'Calyra Pliva', null, 'pliva'],
  ['calyra', 'Calyra Hands-free', null, 'handsfree'],
  ['calyra', 'Mine', 'handsfree', 'handsfree'],
  ['Calyra Hands-free', 'Mine', null, 'handsfree'],
  ['Orrin Tavlo Hands-free', 'Mine', 'handsfree', 'tavlo'],
  ['Orrin Tavlo', 'Orrin Tavlo Hands-free', null, 'tavlohf'],
  ['UNARO Hands-free', 'Mine', null, 'unaro'],
  ['Bivra Hands-free', 'Mine', null, 'bivra'],
  ['Pump 7', 'Calyra Pliva', 'pliva', 'verdane'],
])(
  '"%s", registered as "%s" and paired as %s, is %s',
  (advertised, registered, chosen, variant) => {
    expect(classify({ advertised, registered, chosen }).variant).toBe(variant)
  },
)

test.each([
  { stored: [8, 9], isAllThereIs: false, onServer: 7, asksFrom: 9 },
  { stored: [8, 10], isAllThereIs: false, onServer: 10, asksFrom: 8 },
  { stored: [10], isAllThereIs: false, onServer: 12, asksFrom: 7 },
  { stored: [10], isAllThereIs: true, onServer: 7, asksFrom: 10 },
  { stored: [8], isAllThereIs: false, onServer: 12, asksFrom: 12 },
])(
  'after 7 and $stored, with $onServer on the server, the next link asks from $asksFrom',
  (story) => {
    const begun = beforeStoring(atLinkStart(undefined, 7), story.stored)
    const done = afterStoring(begun, story.stored, story.isAllThereIs)
    expect(atLinkStart(done, story.onServer).lastRecordIndex).toBe(story.asksFrom)
    // Nothing counts as taken before it is stored.
    expect(atLinkStart(begun, story.onServer).lastRecordIndex).toBe(7)
  },
)

const noFlags = {
  sessionType: 1,
  sessionAborted: false,
  goalCompleted: false,
  goalExtended: false,
  autoLetdown: false,
  leaksDetected: false,
}

const seen = (values: Partial<PumpSession>): PumpSession => {
  return {
    id: 'a',
    pumpId: 'a',
    start: 2000,
    duration: 60,
    level: 3,
    phase: 1,
    form: {},
    ...values,
  }
}

test.each([
  [{ start: 2002 }, 2],
  [{ start: 2300 }, 2],
  // Still under way: the records are of the sessions before.
  [{ start: 2601 }, undefined],
  [{ start: 2002, index: 1 }, 1],
  [{ start: 2002, index: 3 }, undefined],
])('the session seen as %j has the record %s', (values, index) => {
  const records = [1400, 2000].map((start, place) => {
    return { index: place + 1, start, duration: 600, level: 3, phase: 1 }
  })
  expect(findRecordOf(seen(values), records)?.index).toBe(index)
})

test.each([
  [98_800, false, 98_800],
  [100_060, false, 100_000],
  [70_000, false, 100_000],
  [99_990, true, 100_000],
])('seen from 100000 on, and from %d in a record (clock lost: %s): begun at %d', (...row) => {
  const [start, timestampInvalid, begun] = row
  const record = { index: 1, start, duration: 600, level: 3, phase: 1 }
  const statusFlags = { ...noFlags, timestampInvalid }
  expect(startOf({ ...record, statusFlags }, 100_000)).toBe(begun)
})

test.each([
  ['were pumped later', [9000, 50, 9500, 60, 9900, 70], true],
  ['were pumped later, one as long as before', [9000, 600, 9500, 60, 9900, 70], true],
  ['are the same, though the clock of the pump was wrong', [1, 600, 2, 600, 3, 600], false],
  ['are the same, and one entry was edited', [1000, 600, 9500, 60], false],
])('records that %s', (_, numbers, areOthers) => {
  const entries = [1000, 2000, 3000].map((start, pumpRecordId) => {
    return { pumpRecordId, trackAt: new Date(start * 1000).toISOString(), durationTotal: 600 }
  })
  const records = entries.slice(0, numbers.length / 2).map((_entry, index) => {
    const [start = 0, duration = 0] = numbers.slice(2 * index)
    return { index, start, duration, level: 3, phase: 1 }
  })
  expect(countsAnew(records, entries, { lastRecordIndex: 3, hasNewest: true })).toBe(areOthers)
})

// A letter for each record from 0 on: its entry is the (s)ame session, an (o)ther one, or (m)issing.
test.each([
  ['ooomm', 2, true, true],
  ['sso', 2, true, false],
  ['o', 0, true, false],
  ['oooos', 3, true, false],
  ['mm', 7, true, true],
  ['mm', 7, false, false],
  ['mm', 2, true, false],
])('"%s" after record %i, with the newest %s: reset %s', (letters, last, hasNewest, isReset) => {
  const records = [...letters].map((_, index) => {
    return { index, start: 1000, duration: 600, level: 3, phase: 1 }
  })
  const entries = [...letters].flatMap((letter, pumpRecordId) => {
    const durationTotal = letter === 's' ? 600 : 50
    return letter === 'm' ? [] : { pumpRecordId, trackAt: '2026-01-01T00:00:00Z', durationTotal }
  })
  expect(countsAnew(records, entries, { lastRecordIndex: last, hasNewest })).toBe(isReset)
})
