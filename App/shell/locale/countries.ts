/** The countries that a user chooses hers from. The locale decides on market and content. */
import { t } from '#/i18n'

import { countryLocales } from './countryLocales'
import { countryCode } from './region'

export interface Country {
  /** In the app's language. */
  countryName: string
  /** Language and country, as "de_CH"; "en_INT" for the last row, which stands for all others. */
  locale: string
}

export function allCountriesListData(): Country[] {
  return countryLocales.map(([name, locale]) => ({
    countryName: t(`countries_list.${name}`),
    locale,
  }))
}

/** The row of the phone's locale ("fr_CH"), else the first of its region, else none. */
export function preselectedCountry(deviceLocale: string): Country | undefined {
  const countries = allCountriesListData()
  const region = countryCode(deviceLocale)
  return (
    countries.find(({ locale }) => locale === deviceLocale) ??
    countries.find(({ locale }) => locale.includes(region))
  )
}
