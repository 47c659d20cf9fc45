import { toDate } from '#/shell/dates'
import { enterTimeZone, setPhoneTimeZone } from '#/testing/phoneTimeZone'

import {
  afterMove,
  emptyLabel,
  isExpired,
  isThawed,
  isUsable,
  labelProblem,
  newContainer,
  readLabelField,
} from './containerRules'

setPhoneTimeZone('Europe/Zurich')

const at = (text: string) => toDate(text).getTime()
const label = { containerType: 2, location: 2, number: '07', tray: '3' }

test.each([
  ['number', '12', '12', undefined],
  ['number', '١٢', '12', undefined],
  ['number', '', '', undefined],
  ['number', '1a', '', 'breastfeeding_pump.container_special_character_error'],
  ['tray', '1.5', '', 'breastfeeding_pump.tray_special_character_error'],
  ['tray', ' 1', '', 'breastfeeding_pump.tray_special_character_error'],
  ['tray', '10000', '', 'virtual_freezer.tray_limit_msg'],
] as const)('the %s field makes of "%s" "%s"', (field, typed, text, problem) => {
  expect(readLabelField(field, typed)).toEqual({ text, problem })
})

test.each([
  [emptyLabel, 0, 'container_type_error'],
  [{ ...emptyLabel, containerType: 1 }, 0, 'location_type_error'],
  [{ ...label, number: '', tray: '' }, 0, 'number_error'],
  [{ ...label, number: '0', tray: '' }, 0, 'tray_error'],
  [{ ...label, number: '00', tray: '0' }, 0, 'number_zero_error'],
  [{ ...label, tray: '0' }, 0, 'tray_zero_error'],
  [label, 0, 'volume_error_msg'],
  [label, 0.5, undefined],
  [label, undefined, undefined],
])('the first thing wrong with %j and %s is %s', (given, amount, problem) => {
  expect(labelProblem(given, amount)).toBe(problem && `breastfeeding_pump.${problem}`)
})

test.each([
  [1, '2026-08-31T10:00:00', '2026-09-03T10:00:00'],
  [1, '2026-03-27T10:00:00', '2026-03-30T10:00:00'],
  [2, '2026-05-10T10:00:00', '2026-11-10T10:00:00'],
  [2, '2026-08-31T10:00:00', '2027-02-28T10:00:00'],
])('milk for place %i, pumped at %s, lasts until %s', (location, freshAt, expiry) => {
  const { expireAt } = newContainer({
    id: 'a',
    label: { ...label, location },
    amount: 80,
    unit: 'ml',
    trackAt: '2026-12-01T08:00:00',
    freshAt,
  })
  expect(at(expireAt)).toBe(at(expiry))
})

test.each([
  ['Europe/Zurich', 1, '2027-03-26T02:30:00+01:00', '2027-03-29T02:30:00+02:00'],
  ['America/Los_Angeles', 1, '2027-11-05T23:00:00-07:00', '2027-11-08T23:00:00-08:00'],
  ['Australia/Lord_Howe', 1, '2027-04-01T12:00:00+11:00', '2027-04-04T12:00:00+10:30'],
  ['Africa/Cairo', 2, '2026-10-30T00:30:00+02:00', '2027-04-30T01:30:00+03:00'],
  ['Asia/Kolkata', 2, '2026-08-31T23:59:00+05:30', '2027-02-28T23:59:00+05:30'],
])('in %s, milk for place %i keeps its time of day', (zone, location, trackAt, expiry) => {
  enterTimeZone(zone)
  const container = { id: 'a', label: { ...label, location }, amount: 80, unit: 'ml' } as const
  const { expireAt } = newContainer({ ...container, trackAt })
  expect(expireAt).toBe(expiry)
  // After a flight it is the same milk.
  enterTimeZone('Pacific/Auckland')
  expect([-1, 0, 1].map((ms) => isExpired({ expireAt }, Date.parse(expiry) + ms))).toEqual([
    false,
    false,
    true,
  ])
})

test('milk is frozen once, and keeps for a day after it is thawed', () => {
  const fresh = { location: 1, movedAt: '' }
  const frozen = afterMove(fresh, at('2026-05-10T10:00:00'))
  const thawed = afterMove(frozen, at('2026-06-01T09:00:00'))
  expect([frozen.location, at(frozen.expireAt)]).toEqual([2, at('2026-11-10T10:00:00')])
  expect([thawed.location, at(thawed.expireAt)]).toEqual([1, at('2026-06-02T09:00:00')])
  expect([fresh, frozen, thawed].map(isThawed)).toEqual([false, false, true])
})

test.each([
  ['2026-05-10T10:00:01', false, true],
  ['2026-05-10T10:00:00', false, false],
  ['2026-05-10T09:59:59', true, false],
  ['', false, false],
])('at ten, milk that lasts until "%s" is expired: %s, usable: %s', (expireAt, expired, usable) => {
  const ten = at('2026-05-10T10:00:00')
  expect([isExpired({ expireAt }, ten), isUsable({ expireAt }, ten)]).toEqual([expired, usable])
})
