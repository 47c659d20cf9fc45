import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'

import { appendTimeZone } from './entryTimes'
import { setPhoneTimeZone } from '#/testing/phoneTimeZone'

const chooseZone = (zone: string) => keyValueStore.setItem(GlobalConstants.SELECTED_TIME_ZONE, zone)

setPhoneTimeZone('Europe/Zurich')

test.each([
  [
    'the phone in the same zone',
    'Europe/Zurich',
    '2026-03-05T14:07:00Z',
    '2026-03-05T15:07:00+01:00',
  ],
  ['a phone abroad', 'America/New_York', '2026-07-05T02:07:09Z', '2026-07-04T22:07:09-04:00'],
  ['a zone of half hours', 'Asia/Kolkata', '2026-03-05T14:07:00Z', '2026-03-05T19:37:00+05:30'],
  ['milliseconds as text', 'Asia/Tokyo', '1772719620000', '2026-03-05T23:07:00+09:00'],
  ['a time on the wall there', 'Asia/Tokyo', '2026-03-05T14:07:00', '2026-03-05T14:07:00+09:00'],
  ['a time that the phone skips', 'Asia/Tokyo', '2026-03-29 02:30', '2026-03-29T02:30:00+09:00'],
  ['an unknown zone', 'Atlantis/Capital', '2026-07-05T12:00:00Z', '2026-07-05T14:00:00+02:00'],
  ['no zone', '', '2026-07-05T12:00:00Z', '2026-07-05T14:00:00+02:00'],
])('the time of an entry with %s', async (_, zone, moment, written) => {
  await chooseZone(zone)
  expect(await appendTimeZone(moment)).toBe(written)
})

test('what is no time is refused instead of stored', async () => {
  await expect(appendTimeZone('yesterday')).rejects.toThrow('Not a time')
})
