import { keyValueStore } from '#/platform/keyValueStore'
import { setDeviceLocale } from '#/platform/locale/index.test-twin'
import { GlobalConstants } from '#/shell/constants'

import { getDateFormat, getDateTimeFormatAccToLocale, getTimeFormat } from './dateForms'

const date = new Date(2024, 2, 5, 14, 7)

test.each([
  ['en_US', '03/05/2024', '03.05.24', '03/05/2024 14:07'],
  ['es_US', '05/03/2024', '05.03.24', '03/05/2024 14:07'],
  ['de_DE', '05/03/2024', '05.03.24', '05/03/2024 14:07'],
  ['', '05/03/2024', '05.03.24', '05/03/2024 14:07'],
])('for the content locale %j', async (locale, day, short, dayAndTime) => {
  setDeviceLocale({ uses24HourClock: true })
  await keyValueStore.setItem(GlobalConstants.SELECTED_LOCALE, locale)
  expect(await getDateFormat(date)).toBe(day)
  expect(await getDateFormat(date, true)).toBe(short)
  expect(await getDateTimeFormatAccToLocale(false, date)).toBe(dayAndTime)
})

test.each([
  [0, '12:05 AM'],
  [9, '9:05 AM'],
  [12, '12:05 PM'],
  [23, '11:05 PM'],
])('on a 12-hour phone, hour %d shows as %s', async (hour, time) => {
  setDeviceLocale({ uses24HourClock: false })
  expect(await getTimeFormat(false, new Date(2024, 2, 5, hour, 5))).toBe(time)
  expect(await getTimeFormat(true)).toBe(false)
})
