/** Dates and times as the user is used to them: by her content locale and her phone's clock setting. */
import { now } from '#/platform/clock'
import { deviceLocale } from '#/platform/locale'
import { GlobalConstants } from '#/shell/constants'
import { getStoredText } from '#/shell/storedValues'

import { formatDate, type Moment } from './moments'

/** Month first for American English only. */
export async function getDateFormat(date: Moment, isShort = false): Promise<string> {
  const isAmerican = (await getStoredText(GlobalConstants.SELECTED_LOCALE)) === 'en_US'
  if (isShort) return formatDate(date, isAmerican ? 'MM.DD.YY' : 'DD.MM.YY')
  return formatDate(date, isAmerican ? 'MM/DD/YYYY' : 'DD/MM/YYYY')
}

const timePattern = () => (deviceLocale.uses24HourClock() ? 'HH:mm' : 'h:mm A')

/** The time, or with `flagOnly` whether the phone uses the 24-hour clock. */
export function getTimeFormat(flagOnly: true): Promise<boolean>
export function getTimeFormat(flagOnly?: false, date?: Moment): Promise<string>
export async function getTimeFormat(flagOnly = false, date: Moment = now()) {
  return flagOnly ? deviceLocale.uses24HourClock() : formatDate(date, timePattern())
}

/** Date and time, month first for every locale of the United States; `flagOnly` as above. */
export function getDateTimeFormatAccToLocale(flagOnly: true): Promise<boolean>
export function getDateTimeFormatAccToLocale(flagOnly?: false, date?: Moment): Promise<string>
export async function getDateTimeFormatAccToLocale(flagOnly = false, date: Moment = now()) {
  if (flagOnly) return deviceLocale.uses24HourClock()
  return formatDate(date, await getDateTimePattern())
}

/** The same form as a pattern for `formatDate`, where many dates are written. */
export async function getDateTimePattern(): Promise<string> {
  const locale = await getStoredText(GlobalConstants.SELECTED_LOCALE)
  return `${locale?.endsWith('US') ? 'MM/DD/YYYY' : 'DD/MM/YYYY'} ${timePattern()}`
}
