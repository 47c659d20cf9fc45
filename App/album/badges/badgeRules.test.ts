/*
 * Checks which figures are offered, how the switches limit and order them, and how the sentence
 * reads in English and Arabic.
 */
import { setCurrentLocale } from '#/i18n/translator'

import { fancyScreenText, type FigureCode, figuresOf, optionsOf, toggled } from './badgeRules'

const none = { count: 0, seconds: 0 }

// 1200 seconds round to 0 hours, so only the sessions are offered, while 1800 round up to 1.
test.each([
  [none, none, []],
  [{ count: 2, seconds: 1200 }, none, ['bf_sessions']],
  [
    { count: 1, seconds: 1800 },
    { count: 1, seconds: 0 },
    ['bf_hours', 'bf_sessions', 'pump_sessions'],
  ],
  [none, { count: 3, seconds: 5400 }, ['pump_hours', 'pump_sessions']],
])('%j of breastfeeding and %j of pumping offer %j', (breastfeeding, pumping, codes) => {
  expect(optionsOf(figuresOf(breastfeeding, pumping)).map(({ code }) => code)).toEqual(codes)
})

test('two figures at most are on, in the same order however they were chosen', () => {
  // The hours are pressed last but come first, as in the offer.
  const two = toggled(['pump_sessions'], 'bf_hours')
  expect(two).toEqual(['bf_hours', 'pump_sessions'])
  // A third figure leaves the two as they were.
  expect(toggled(two, 'pump_hours')).toEqual(two)
  expect(toggled(two, 'bf_hours')).toEqual(['pump_sessions'])
})

test.each<[FigureCode[], RegExp]>([
  [['bf_hours'], /spent 2 hours breastfeeding my baby\.$/],
  [['pump_sessions'], /completed 1 session pumping for my baby\.$/],
  [['bf_hours', 'bf_sessions'], /2 hours and completed 7 sessions breastfeeding/],
  [['bf_sessions', 'pump_hours'], /1 hour pumping .* 7 breastfeeding sessions/],
  [['pump_hours', 'pump_sessions'], /1 session and spent 1 hour pumping/],
])('the sentence for %j', (chosen, sentence) => {
  // 5400 seconds are 1.5 hours and round to 2, while 5399 round to 1. With 7 sessions and 1
  // session, both plural and singular are covered.
  const figures = figuresOf({ count: 7, seconds: 5400 }, { count: 1, seconds: 5399 })
  expect(fancyScreenText(figures, chosen)).toMatch(sentence)
})

test.each<[FigureCode[]]>([
  [['bf_hours', 'bf_sessions']],
  [['bf_hours', 'pump_hours']],
  [['bf_hours', 'pump_sessions']],
  [['bf_sessions', 'pump_hours']],
  [['bf_sessions', 'pump_sessions']],
  [['pump_hours', 'pump_sessions']],
])(
  'the Arabic sentence for %j says "two hours" and "twice" in one word, without a gap',
  (chosen) => {
    setCurrentLocale('ar')
    // 7200 seconds are 2 hours, so every figure is 2.
    const two = { count: 2, seconds: 7200 }
    const sentence = fancyScreenText(figuresOf(two, two), chosen)
    // The locale is shared by the tests here, so it is set back before the expectations: a failing
    // one would otherwise leave Arabic on for the next.
    setCurrentLocale('en')
    expect(sentence).toMatch(/ (ساعتين|مرتين).* (ساعتين|مرتين)/)
    // No digit, no "and" standing alone, and no blank before a full stop or comma.
    expect(sentence).not.toMatch(/\d| و | [.،]/)
  },
)
