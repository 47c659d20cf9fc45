/*
 * Checks the rules behind an entry on the dashboard: its one-line summary in both unit systems,
 * whose badge it bears, and whether the viewer may change it. Each is a plain function of the
 * entry and its surroundings, so tables of cases are enough and no store or screen is needed.
 */
import { type Tracking } from '#/storage/records'

import { authorBadge, isEditable, type Viewer } from './authorship'
import { entrySummary } from './entrySummary'

/** The properties that these rules read. */
const entry = (given: Partial<Tracking>) =>
  ({ isMother: false, trackingType: 4, memberId: 'nora', createdAt: '', ...given }) as Tracking

/**
 * Durations are in seconds: 905 reads as 15 min, and the 58 of the contraction as 1 min.
 */
const feed = { trackingType: 1, durationTotal: 905 }
const milk = { amountTotal: 120, amountTotalUnit: 'ml' }

// A row without an imperial text expects the same words in both systems. The value 3 for
// lastBreast means right for breastfeeding but "B-" for pumping.
test.each<[Partial<Tracking>, metric: string, imperial?: string]>([
  [{ ...feed, isMother: true, durationTotal: 58 }, 'Cont.-1 min'],
  [{ ...feed, lastBreast: 1 }, 'L-15 min'],
  [{ ...feed, lastBreast: 3 }, 'R-15 min'],
  [{ ...milk, trackingType: 2, lastBreast: 3 }, 'B-120 ml', 'B-4 oz'],
  [{ ...milk, trackingType: 2, lastBreast: 2 }, 'R-120 ml', 'R-4 oz'],
  [{ ...milk, trackingType: 3 }, '120 ml', '4 oz'],
  [{ batchType: 1 }, 'Pee'],
  [{ batchType: 2 }, 'Poo'],
  [{ batchType: 3 }, 'Both'],
  [{ trackingType: 5, durationTotal: 5400 }, '1 h 30 min'],
  [{ trackingType: 6, weight: 4300, weightUnit: 'gram' }, '4.3 Kg', '9.5 lb'],
  [{ trackingType: 7, height: 540, heightUnit: 'mm' }, '54 cm', '21.5 in'],
  [{ trackingType: 11 }, 'Picture'],
  [{ trackingType: 99 }, ''],
])('%j reads "%s"', (given, metric, imperial = metric) => {
  expect([false, true].map((isImperial) => entrySummary(entry(given), isImperial))).toEqual([
    metric,
    imperial,
  ])
})

const nora: Viewer = { memberId: 'nora', role: 'MOTHER', babyOwner: 'nora' }
const jonas: Viewer = { memberId: 'jonas', role: 'CAREGIVER', babyOwner: 'nora' }
const leyla: Viewer = { memberId: 'leyla', role: 'MOTHER_CAREGIVER', babyOwner: 'nora' }

// The badge depends on who looks: nobody sees one on their own entry, nor on one without an
// author. Once leyla owns the baby, jonas's entry still shows her a caregiver.
test.each([
  ['nora', nora, undefined],
  ['jonas', nora, 'caregiver'],
  ['', nora, undefined],
  ['nora', jonas, 'mother'],
  ['jonas', jonas, undefined],
  ['leyla', jonas, 'caregiver'],
  ['nora', leyla, 'mother'],
  ['jonas', { ...leyla, babyOwner: 'leyla' }, 'caregiver'],
  ['nora', { ...jonas, role: 'NONE' as const }, undefined],
])('an entry of "%s", seen by %j, has the badge %s', (memberId, viewer, badge) => {
  expect(authorBadge(entry({ memberId }), viewer)).toBe(badge)
  // Entries about the mother herself bear no badge, whoever made them.
  expect(authorBadge(entry({ memberId, isMother: true }), viewer)).toBeUndefined()
})

// The clock stands at 10:00 on 10 May. An author has less than 24 hours, and a creation time
// slightly in the future is accepted: half an hour is, an hour and a half isn't. The baby's owner
// has no such limit.
test.each([
  ['her own, a minute short of a day', jonas, 'jonas', '2026-05-09T10:01:00+00:00', true],
  ['her own, a day old', jonas, 'jonas', '2026-05-09T10:00:00+00:00', false],
  ['her own, not sent yet', jonas, 'jonas', '', true],
  ['her own, from a clock half an hour ahead', jonas, 'jonas', '2026-05-10T10:30:00+00:00', true],
  ['her own, from a clock far ahead', jonas, 'jonas', '2026-05-10T11:30:00+00:00', false],
  ["somebody else's new one", jonas, 'leyla', '2026-05-10T09:59:00+00:00', false],
  ["anybody's old one about her own baby", nora, 'jonas', '2026-01-01T00:00:00+00:00', true],
  ['any, before the profile is known', { ...nora, memberId: undefined }, 'nora', '', false],
])('an entry can be changed: %s', (_which, viewer, memberId, createdAt, can) => {
  const now = Date.parse('2026-05-10T10:00:00Z')
  expect(isEditable(entry({ memberId, createdAt }), viewer, now)).toBe(can)
})
