import { formatString, phoneNumberInUsFormat, validateEmail, validateSpecialChracter } from './text'

test.each([
  ['a@b.ch', true],
  ['anna.müller+milk@mail.example.com', true],
  ['"anna m"@example.com', true],
  ['a@[192.168.0.1]', true],
  ['a@b.c', false],
  ['a@b.c1', false],
  ['.a@b.ch', false],
  ['a..b@c.ch', false],
  ['a b@c.ch', false],
  ['a@b.ch ', false],
  ['a@b@c.ch', false],
  ['', false],
  [undefined, false],
])('%j is an e-mail address: %s', (text, isAddress) => {
  expect(validateEmail(text)).toBe(isAddress)
})

test('the characters that names and numbers refuse', () => {
  const refused = '!@#$%^&*()_+-=[]{};\':"\\|,.<>/?'
  expect([...refused].filter((character) => !validateSpecialChracter(`1${character}`))).toEqual([])
  expect(['12a', 'ä b', '`~', '', null].some(validateSpecialChracter)).toBe(false)
})

test.each([
  ['{1} of {0}', ['3', 5], '3 of 5'],
  ['{a}/{b}', ['{x}', '$&'], '{x}/$&'],
  ['{a}/{b}', ['1'], '1/{b}'],
])('%j filled with %j', (template, values, text) => {
  expect(formatString(template, ...values)).toBe(text)
})

test.each([
  ['555-123-4567', '(555) 123-4567'],
  [15551234567, '+1 (555) 123-4567'],
  ['25551234567', '25551234567'],
  ['12 345', '12 345'],
])('the phone number %j shows as %s', (number, text) => {
  expect(phoneNumberInUsFormat(number)).toBe(text)
})
