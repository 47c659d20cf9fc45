import { allAppSupportedLanguages, languagesList, rtl_langs } from '#/i18n'

/** The code of the row that stands for the translator's locale. */
export function listedCode(locale: string): string {
  const code = locale.slice(0, 2)
  if (code === 'nb') return 'no'
  return allAppSupportedLanguages.includes(code) ? code : 'en'
}

export function languageName(locale: string): string {
  const code = listedCode(locale)
  const listed = languagesList.countriesListData.find(({ countryCode }) => countryCode === code)
  return listed?.countryName ?? code
}

/** Such a change needs a restart, so the user is asked first. */
export const turnsLayout = (from: string, to: string) =>
  rtl_langs.includes(from) !== rtl_langs.includes(to)
