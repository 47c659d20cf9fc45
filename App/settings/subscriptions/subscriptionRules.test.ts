/*
 * Pins down which edits count as a change to be saved on leaving, and which phone number the form
 * takes over from the record.
 */
import { differs, toForm } from './subscriptionRules'

const withMail = toForm({ isOptedInForMail: true, firstName: 'Grace' })
const withNothing = toForm({})
const moved = { ...withMail.address, city: 'Peoria' }

// The last two rows apply the same moved address. It counts with mail on, but not over the empty
// record, where neither consent asks for an address.
test.each([
  ['flags that the record lacks are off', withNothing, { isOptedInForMail: false }, false],
  ['a switch', withMail, { isOptedInForTesting: true }, true],
  ['an edit of the address that shows', withMail, { address: moved }, true],
  ['an edit of an address that is hidden again', withNothing, { address: moved }, false],
])('a change on leaving: %s', (_, loaded, changes, isChange) => {
  expect(differs({ ...loaded, ...changes }, loaded)).toBe(isChange)
})

test.each([
  [true, '2175550142', '(217) 555-0142'],
  [true, '555', '555'],
  [false, '2175550142', ''],
])('with text messages %s, the number %s is carried as "%s"', (isOptedInForSms, phone, carried) => {
  expect(toForm({ isOptedInForSms, phone }).phone).toBe(carried)
})
