/*
 * Checks the age text and the size object against a fixed day, 10 May 2026, with birthdays on both
 * sides of each limit. The time zone is set before any test runs, and dates are built in local
 * time, so a mix-up of UTC and local days would shift the results.
 */
import { setCurrentLocale } from '#/i18n/translator'
import { setPhoneTimeZone } from '#/testing/phoneTimeZone'

import { calculateDaysDiff } from './ageText'
import { getBabySize } from './babySize'

// West of Greenwich, where a birthday read as UTC would begin on the evening before.
setPhoneTimeZone('America/New_York')

/** A summer time begins on 8 March and ends on 1 November. */
const at = (day: string, time = '09:00') => new Date(`${day}T${time}`).getTime()

// The pairs sit where the wording changes. On 11 March the baby is 60 days old, and 60 / 7 rounds
// down to 8 weeks; one day more and months are counted. Before birth, weeks round up, so both 1
// and 7 days ahead give 1 week.
test.each([
  ['2026-05-20', '2 weeks before birth'],
  ['2026-05-17', '1 week before birth'],
  ['2026-05-11', '1 week before birth'],
  ['2026-05-10', 'Your baby is born'],
  ['2026-05-09', '1 day old'],
  ['2026-05-03', '7 days old'],
  ['2026-05-02', '1 week old'],
  ['2026-03-11', '8 weeks old'],
  ['2026-03-10', '2 months'],
  ['2025-05-11', '11 months'],
  ['2025-05-10', '1 year'],
  ['2025-03-10', '1 year , 2 months'],
  ['2023-04-11', '3 years'],
  ['2022-04-10', '4 years , 1 month'],
])('on 10 May 2026, %s is "%s"', (birthday, text) => {
  expect(calculateDaysDiff(birthday, at('2026-05-10'))).toBe(text)
})

test.each([
  ['ru', ['1 год', '2 года', '5 лет', '11 лет', '12 лет', '21 год', '22 года', '100 лет']],
  ['pl', ['1 rok', '2 lata', '5 lat', '11 lat', '12 lat', '21 lat', '22 lata', '100 lat']],
])('in %s, the word takes the form that its number asks for', (language, texts) => {
  setCurrentLocale(language)
  // The expected text supplies the age: parseInt reads 21 from '21 год', which makes the birthday
  // 2005-05-10, exactly 21 years before.
  const ages = texts.map((text) =>
    calculateDaysDiff(`${2026 - parseInt(text, 10)}-05-10`, at('2026-05-10')).trim(),
  )
  // The locale outlives a test, so it is restored before the expectation, which may throw.
  setCurrentLocale('en')
  expect(ages).toEqual(texts)
})

test('months end on the last day of a short one', () => {
  // Three months after 31 December is 31 March, still to come on the 30th, so 2 are complete. Four
  // months after 31 October is capped at 28 February, which has been reached.
  expect(calculateDaysDiff('2025-12-31', at('2026-03-30'))).toBe('2 months')
  expect(calculateDaysDiff('2025-10-31', at('2026-02-28'))).toBe('4 months')
})

test.each([
  ['2027-02-07', undefined],
  ['2027-02-06', 'snowCrystal'],
  ['2026-06-06', 'fullTermBaby'],
  ['2026-06-07', 'cat'],
  ['2026-05-11', 'fullTermBaby'],
  ['2026-05-10', 'cherry'],
  ['2026-05-08', 'cherry'],
  ['2026-05-07', 'walnut'],
  ['2026-05-03', 'apricot'],
  ['2026-04-30', 'lemon'],
  ['2025-11-10', 'lemon'],
  ['2025-11-09', undefined],
  ['', undefined],
])('on 10 May 2026, a birthday on %s shows %s, whatever the hour', (birthday, object) => {
  // The first and last minute of the day must agree, because ages go by calendar days and not by
  // elapsed hours.
  for (const time of ['00:00', '23:59']) {
    expect(getBabySize(birthday, at('2026-05-10', time))?.object).toBe(object)
  }
})
