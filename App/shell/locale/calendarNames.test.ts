import { engToArabicNumber, monthsNameFunc } from './calendarNames'

test('digits turn Arabic and everything else stays', () => {
  expect(engToArabicNumber('12:05')).toBe('\u0661\u0662:\u06f0\u0665')
})

test.each([
  ['no', 'Desember'],
  ['pl', 'December'],
  ['constructor', 'December'],
])('the last month in %j is %s', (language, december) => {
  expect(monthsNameFunc(language)[11]).toBe(december)
})
