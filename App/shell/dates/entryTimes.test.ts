import { setDeviceLocale } from '#/platform/locale/index.test-twin'
import { setPhoneTimeZone } from '#/testing/phoneTimeZone'

import { noteEngineZone } from './engineZone'
import { appendTimeZone } from './entryTimes'

setPhoneTimeZone('Europe/Zurich')
beforeAll(noteEngineZone)

test.each([
  ['at home', 'Europe/Zurich', '2026-03-05T14:07:00Z', '2026-03-05T15:07:00+01:00'],
  ['after a flight', 'America/New_York', '2026-07-05T02:07:09Z', '2026-07-04T22:07:09-04:00'],
  ['in a zone of half hours', 'Asia/Kolkata', '2026-03-05T14:07:00Z', '2026-03-05T19:37:00+05:30'],
  ['given as milliseconds', 'Asia/Tokyo', '1772719620000', '2026-03-05T23:07:00+09:00'],
  ['on the wall there', 'Asia/Tokyo', '2026-03-05T14:07:00', '2026-03-05T14:07:00+09:00'],
  ['skipped at home', 'Asia/Tokyo', '2026-03-29 02:30', '2026-03-29T02:30:00+09:00'],
  ['in an unknown zone', 'Atlantis/Capital', '2026-07-05T12:00:00Z', '2026-07-05T14:00:00+02:00'],
])('the time of an entry %s, before the script has restarted', async (_, zone, moment, written) => {
  setDeviceLocale({ timeZone: zone })
  expect(await appendTimeZone(moment)).toBe(written)
})

test('what is no time is refused instead of stored', async () => {
  await expect(appendTimeZone('yesterday')).rejects.toThrow('Not a time')
})
