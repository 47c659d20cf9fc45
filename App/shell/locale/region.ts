/** Where the phone is and what the app speaks. */
import { currentLocale, I18nFallback } from '#/i18n'
import { deviceLocale } from '#/platform/locale'

/** The phone's first language as it was when the app started, as a tag ("en-US"). */
export function locale(): string {
  return I18nFallback.locale
}

/** The region of a content locale ("de_CH"), or of the phone. Without one it counts as the United States. */
export function countryCode(contentLocale?: string): string {
  const [tag, separator] = contentLocale === undefined ? [locale(), '-'] : [contentLocale, '_']
  return tag.length > 3 ? tag.slice(tag.lastIndexOf(separator) + 1) : 'US'
}

/** Two letters of the language that the app speaks now. */
export function languageCode(): string {
  return currentLocale().slice(0, 2)
}

export function getTimeZone(): string {
  return deviceLocale.timeZone()
}
