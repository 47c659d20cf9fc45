/*
 * Checks what an entry's author means to a viewer: which badge the entry carries, and whether the
 * viewer may change it. `entry` casts a handful of fields to `Tracking`, so a rule that begins to
 * read another field gets undefined here until that field is added.
 */
import { type Tracking } from '#/storage/records'

import { authorBadge, isEditable, type Viewer } from './authorship'

/** The properties that these rules read. */
const entry = (given: Partial<Tracking>) =>
  ({ isMother: false, trackingType: 4, memberId: 'nora', createdAt: '', ...given }) as Tracking

const nora: Viewer = { memberId: 'nora', role: 'MOTHER', babyOwner: 'nora' }
const jonas: Viewer = { memberId: 'jonas', role: 'CAREGIVER', babyOwner: 'nora' }
const leyla: Viewer = { memberId: 'leyla', role: 'MOTHER_CAREGIVER', babyOwner: 'nora' }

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
  // The same rows run twice, because `isMother` has to suppress the badge before role or owner is
  // looked at.
  expect(authorBadge(entry({ memberId }), viewer)).toBe(badge)
  expect(authorBadge(entry({ memberId, isMother: true }), viewer)).toBeUndefined()
})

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
  // With a fixed now the ages are exact: 10:01 the day before is 23 h 59 min old and passes, 10:00
  // is a full 24 h and fails. An entry from 10:30 has an age of -30 min, within the allowed hour;
  // 11:30 gives -90 min.
  const now = Date.parse('2026-05-10T10:00:00Z')
  expect(isEditable(entry({ memberId, createdAt }), viewer, now)).toBe(can)
})
