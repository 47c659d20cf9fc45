/*
 * Checks that the last two digits of a number pick its Arabic form: 103 reads like 3, and 111 like
 * 11.
 */
import { counted } from './counted'

import { setCurrentLocale, t } from './translator'

test('an Arabic unit takes the form that its number asks for, and 1 and 2 have no digits', () => {
  setCurrentLocale('ar')
  const ages = [1, 2, 3, 10, 11, 25, 99, 100, 102, 103, 111]
  expect(ages.map((days) => counted(days, t('time.days_old')))).toEqual([
    'يوم واحد',
    'يومان',
    '3 أيام',
    '10 أيام',
    '11 يومًا',
    '25 يومًا',
    '99 يومًا',
    '100 يوم',
    '102 يوم',
    '103 أيام',
    '111 يومًا',
  ])
  // An English unit holds no "|", so the digits stay even for 2.
  setCurrentLocale('en')
  expect(counted(2, t('time.days_old'))).toBe('2 days old')
})
