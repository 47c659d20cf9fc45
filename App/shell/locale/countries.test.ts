import { preselectedCountry } from './countries'

test.each([
  ['fr_CH', 'Switzerland (French)'],
  ['nl_CH', 'Switzerland (German)'],
  ['en_DE', 'Germany'],
  ['hi_IN', 'India'],
  ['en_KN', 'St. Kitts & Nevis'],
  ['en', 'United States'],
  ['es_PR', undefined],
])('a phone set to %s suggests %s', (locale, name) => {
  expect(preselectedCountry(locale)?.countryName).toBe(name)
})
