/*
 * Pins down the password rules, the reading of refusal reasons and the recognition of a reset
 * reply with tables of edge cases.
 */
import { alreadyExists, isResetReply, newPasswordError, whoKnows } from './passwordRules'

// The lengths sit on the limits: 7 fails and 8 passes, 20 passes and 21 fails. "abcd-efgh" breaks
// two rules and reports the missing number, because that is tested before the characters.
test.each([
  ['', undefined],
  ['abcdef1', 'signup.password_min_length'],
  ['abcdefg1', undefined],
  ['a1!@#$%^&*()_+abcdef', undefined],
  ['a1!@#$%^&*()_+abcdefg', 'signup.password_too_long'],
  ['abcd-efgh', 'signup.password_no_numbers'],
  ['12345678', 'signup.password_no_letters'],
  ['abcd.1234', 'signup.password_invalid_characters'],
  ['äbcd1234', 'signup.password_invalid_characters'],
])('the new password "%s": %s', (password, error) => {
  expect(newPasswordError(password)).toBe(error)
})

// In the fourth row 'other' cancels the 'login' that CAS gave; in the fifth the message brings it
// back.
test.each([
  [['CAS', 'Salesforce'], '', 'login'],
  [['Salesforce', { email: 'in CAS' }], '', 'login'],
  [['Salesforce'], alreadyExists, 'records'],
  [['CAS', 'other'], '', undefined],
  [['CAS', 'other'], alreadyExists, 'login'],
])('an address refused with %j and "%s" is known to: %s', (reasons, message, known) => {
  expect(whoKnows(reasons, message)).toBe(known)
})

test.each([
  ['https://id.example/reply/#id_token=a', 'https://id.example/reply/', true],
  ['https://id.example/reply/#id_token=a', '/reply/', true],
  ['https://id.example/reply/#error=a', '/reply/', false],
  [
    'https://other.example/?https://id.example/reply/#id_token=a',
    'https://id.example/reply/',
    false,
  ],
])('%s ends a reset that replies at %s: %s', (url, reply, ends) => {
  expect(isResetReply(url, reply, 'https://id.example/reset')).toBe(ends)
})
