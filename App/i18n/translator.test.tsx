/*
 * Checks how a key becomes a text: the table of the whole tag is tried, then that of its first two
 * letters, then English, and at last the key itself. The other cases cover whole sections,
 * filled-in values, the extra Slavic plurals and a screen redrawn when the language changes.
 */
import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'

import { I18nFallback, InCurrentLanguage, labelOf, setLocale, t } from '#/i18n'

// The current language is shared by the whole module, so one test would hand it on to the next.
beforeEach(() => setLocale('en'))

// "pt-BR" has no table and falls to "pt", "no" loads the table of "nb", and "fi" ends at English.
test.each([
  ['de', 'Abbrechen'],
  ['de-AT', 'Abbrechen'],
  ['pt-BR', 'Cancelar'],
  ['fr-CA', 'Annuler'],
  ['nb-NO', 'Avbryt'],
  ['no', 'Avbryt'],
  ['fi-FI', 'Cancel'],
])('in %s, cancel is "%s"', (locale, text) => {
  setLocale(locale)
  expect(t('generic.cancel')).toBe(text)
})

test('a section comes whole from one language, its rows in the language of the table', () => {
  const ids = (rows: { selectedImage: string }[]) => rows.map((row) => row.selectedImage)
  const english = t('MoreList').moreFirstListData
  setLocale('de')
  const german = t('MoreList').moreFirstListData
  expect(ids(german)).toEqual(ids(english))
  expect(german[0]?.title).not.toBe(english[0]?.title)
})

test('named values are filled in wherever the text has them', () => {
  expect(t('fancy_configuration.bf_hours', { breastfeedingHours: 12 })).toContain('12')
})

test('no key, no text; a value without a label shows itself', () => {
  expect(t(undefined)).toBe('')
  expect([labelOf('units', 'Kg'), labelOf('units', ''), labelOf('units', 'cup')]).toEqual([
    'Kg',
    '',
    'units.cup',
  ])
})

test.each([
  ['ru', 'дней недель месяцев лет'],
  ['pl', 'dni tygodni miesięcy lat'],
])('%s has the plurals from five on, which English lacks', (locale, words) => {
  setLocale(locale)
  const units = ['days_old', 'weeks_old', 'months', 'years'] as const
  expect(units.map((unit) => t(`my_baby.5_${unit}`)).join(' ')).toBe(words)
})

test('elsewhere the plural from five on is the English one', () => {
  setLocale('en')
  expect(t('my_baby.5_weeks_old')).toBe(t('my_baby.weeks_old'))
})

// The type check fails if one of these lines compiles after all. At run time an unknown key
// answers with itself.
test('misspelt keys do not compile', () => {
  // @ts-expect-error no such section
  expect(t('logn.ok')).toBe('logn.ok')
  // @ts-expect-error no such key
  expect(I18nFallback.t('login.okay')).toBe('login.okay')
})

test('a screen that is open takes the new language at once', async () => {
  const Screen = () => <Text>{t('generic.cancel')}</Text>
  render(
    <InCurrentLanguage>
      <Screen />
    </InCurrentLanguage>,
  )
  expect(screen.getByText('Cancel')).toBeTruthy()
  // `act` applies the redrawing that the change sets off before the next line looks at the screen.
  act(() => setLocale('de'))
  expect(screen.getByText('Abbrechen')).toBeTruthy()
})
