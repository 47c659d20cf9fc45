import { classify } from '../variants'

import { afterStoring, atLinkStart, beforeStoring } from './importProgress'
import { findWatched } from './sessionRules'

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

test.each([
  [{ start: 2002 }, 2],
  [{ start: 2300 }, 2],
  // Still under way: the records are of the sessions before.
  [{ start: 2601 }, undefined],
  [{ start: 2002, index: 1 }, 1],
  [{ start: 2002, index: 3 }, undefined],
])('the session seen as %j has the record %s', (seen, index) => {
  const records = [1400, 2000].map((start, place) => {
    return { index: place + 1, start, duration: 600, level: 3, phase: 1 }
  })
  expect(findWatched({ pumpId: 'a', ...seen }, records)?.index).toBe(index)
})
