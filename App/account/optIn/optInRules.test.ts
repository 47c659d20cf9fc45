/*
 * Pins down the opt-in rules as pure functions: how a phone number is shown and judged, when a
 * form may be sent, and what goes into the two requests.
 */
import {
  canBeSent,
  emptyOptIn,
  isWrongPhone,
  shownPhone,
  toAddressCheck,
  toOptIn,
} from './optInRules'

// The number 1555123456 is wrong despite its ten digits, because a leading 1 calls for ten more
// after it.
test.each([
  [' ', ' ', false],
  ['5551234567', '(555) 123-4567', false],
  ['1 555 123 4567', '+1 (555) 123-4567', false],
  ['1555123456', '1555123456', true],
  ['(555) 123-456', '(555) 123-456', true],
  ['(555) 123-45678', '(555) 123-45678', true],
  ['call me any time', 'call me any time', true],
])('the phone "%s" shows as "%s", wrong: %s', (typed, shown, isWrong) => {
  expect([shownPhone(typed), isWrongPhone(typed)]).toEqual([shown, isWrong])
})

const address = {
  firstName: 'Ada',
  lastName: 'Lane',
  street: '1 Elm St',
  apartment: '',
  city: 'Troy',
  state: 'NY',
  zip: '12180',
}
/**
 * Both questions are answered with no, so each case below differs from a sendable form only by its
 * own changes.
 */
const neither = { ...emptyOptIn, isOptedInForMail: false, isOptedInForTesting: false }

test.each([
  [{}, true],
  [{ isOptedInForMail: undefined }, false],
  [{ phone: '555' }, false],
  [{ isOptedInForTesting: true }, false],
  [{ isOptedInForTesting: true, address }, true],
  [{ isOptedInForMail: true, address: { ...address, city: ' ' } }, false],
])('a form with %j can be sent: %s', (changes, expected) => {
  expect(canBeSent({ ...neither, ...changes })).toBe(expected)
})

test('an address that nothing is sent to stays on the phone', () => {
  // The strict comparison also fails on keys that are present but undefined, so name, phone and
  // address must be left out altogether.
  expect(toOptIn({ ...neither, address })).toStrictEqual({
    isOptedInForSms: false,
    isOptedInForMail: false,
    isOptedInForTesting: false,
  })
})

test.each([
  ['B', 'B'],
  ['', ' '],
])('the apartment "%s" is checked as "%s"', (apartment, line) => {
  expect(toAddressCheck({ ...address, apartment }).addressLineTwo).toBe(line)
})
