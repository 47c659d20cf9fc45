import { type Period } from '#/components/calendar'
import { type Tracking } from '#/storage/records'

import { daysOfRange } from './chosenRange'
import { listFilter } from './data/filters'
import {
  chosenMemberIds,
  firstView,
  shownBy,
  type StatsView,
  withBaby,
  withDay,
  withGraphType,
  withInvalidSessions,
  withMode,
  withPeriod,
  withPumpingList,
  withToggled,
  withType,
} from './view'

const first = firstView('ida')
const entry = { id: 'one' } as Tracking

test('list and dashboard each come back with their own type', () => {
  const dashboard = withType(withMode(withType(first, 11), false), 5)
  expect(withMode(dashboard, true).typeSelected).toBe(11)
  expect(withMode(withMode(dashboard, true), false).typeSelected).toBe(5)
  expect(withPumpingList(dashboard)).toMatchObject({ isListViewSelected: true, typeSelected: 2 })
  expect(withMode(withPumpingList(dashboard), false).typeSelected).toBe(5)
})

test.each<[string, (view: StatsView) => StatsView]>([
  ['the same row again', (view) => withToggled(view, { ...entry })],
  ['another type', (view) => withType(view, 3)],
  ['another baby', (view) => withBaby(view, 'theo')],
  ['the invalid sessions', (view) => withInvalidSessions(view, true)],
])('%s ends the selection', (_, change) => {
  const selecting = withToggled(first, entry)
  expect(selecting.selectedTrackingItems).toEqual([entry])
  expect(change(selecting).selectedTrackingItems).toEqual([])
})

test('chosen members last until the baby changes outside the filter sheet', () => {
  const chosen = withBaby({ ...first, memberChoice: { babyId: 'theo', memberIds: ['jo'] } }, 'theo')
  expect(chosenMemberIds(chosen)).toEqual(['jo'])
  expect(chosenMemberIds(withBaby(withBaby(chosen, 'ida'), 'theo'))).toEqual([])
})

test('the seven days return after the WHO chart, but not after all types', () => {
  const week = withPeriod(withGraphType(withType(first, 7), 'stat'), false)
  expect(withGraphType(withGraphType(week, 'who'), 'stat').isTodaySelected).toBe(false)
  expect(withType(withType(week, 'select_all'), 2).isTodaySelected).toBe(true)
})

test('today moves on at midnight, an earlier day stays', () => {
  const afterMidnight = (day: string) =>
    shownBy(withDay(first, day, '2026-03-10'), '2026-03-11', false).day
  expect(afterMidnight('2026-03-10')).toBe('2026-03-11')
  expect(afterMidnight('2026-03-09')).toBe('2026-03-09')
})

test('a range limits the list until "All" is chosen, and contractions have no author', () => {
  const days = { from: '2026-03-01', to: '2026-03-02' }
  const memberChoice = { babyId: 'ida', memberIds: ['jo'] }
  const ranged = (period: Period) => ({ ...first, memberChoice, listRange: { ...days, period } })
  const filtered = (view: StatsView) => listFilter(view, '2026-03-11')
  expect(filtered(withType(ranged('period'), 8))).toEqual({ of: 'mother', days })
  expect(filtered(ranged('all'))).toEqual({ of: { babyId: 'ida' }, memberIds: ['jo'] })
})

test.each([
  ['today', '2026-03-11', '2026-03-11'],
  ['yesterday', '2026-03-10', '2026-03-10'],
  ['last_week', '2026-03-05', '2026-03-11'],
  ['last_month', '2026-02-09', '2026-03-11'],
  ['period', '2026-03-04', '2026-03-10'],
] as const)('%s, chosen the evening before', (period, from, to) => {
  const chosen = { from: '2026-03-04', to: '2026-03-10', period }
  expect(daysOfRange(chosen, '2026-03-11')).toEqual({ from, to })
})
