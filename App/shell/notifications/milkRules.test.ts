import {
  diffInSecs,
  isNoticeAhead,
  milkNotices,
  noticeBody,
  noticeFireTime,
  noticeTime,
} from './milkRules'

const { expired, aboutToExpire } = milkNotices
const now = new Date('2026-05-10T12:00:20').getTime()
const date = (text: string) => new Date(text)

test.each([
  ['2026-05-10T12:01:50', 60],
  ['2026-05-10T12:00:50', 0],
  ['2026-05-10T11:59:50', 0],
  ['2026-05-10T11:58:20', -120],
])('a target at %s is %i seconds ahead', (target, seconds) => {
  expect(diffInSecs(target, now)).toBe(seconds)
})

test.each([
  ['expired', '2026-05-13T09:30:45', '2026-05-13T09:30:20', true],
  ['expired, in half a minute', '2026-05-10T12:00:50', '2026-05-10T12:00:50', true],
  ['expired, in the past', '2026-05-10T09:00:00', '2026-05-10T09:00:00', false],
  ['about to expire', '2026-05-13T09:30:45', '2026-05-12T09:29:20', true],
  [
    'about to expire, less than a minute ahead',
    '2026-05-11T12:01:05',
    '2026-05-10T12:01:00',
    false,
  ],
  ['about to expire, on the last day', '2026-05-10T18:00:00', '2026-05-09T18:00:00', false],
])('notice of milk %s', (kind, expiry, time, isAhead) => {
  const notice = kind.startsWith('expired') ? expired : aboutToExpire
  expect(noticeTime(notice, date(expiry), now)).toBe(date(time).getTime())
  expect(isNoticeAhead(notice, date(expiry), now)).toBe(isAhead)
})

test('the entry of either kind names the day by the calendar, with the seconds of the expiry', () => {
  const expiry = date('2026-03-01T09:30:45')
  expect(noticeFireTime(expired, expiry)).toBe('2026-03-01 09:30:45')
  expect(noticeFireTime(aboutToExpire, expiry)).toBe('2026-02-28 09:30:45')
})

test('the text names the container', () => {
  const bag = { containerType: 2, number: 12, location: 2 }
  const bottle = { containerType: 1, number: 3, location: 1 }
  expect(noticeBody(expired, bag)).toBe(
    "The bag no.12 stored in the freezer just expired. Please don't use it anymore for feeding. Dispose of or repurpose it.",
  )
  expect(noticeBody(aboutToExpire, bottle)).toBe(
    'The bottle no.3 stored in the fridge is about to expire tomorrow. Make sure to use it today to avoid wasting it!',
  )
})
