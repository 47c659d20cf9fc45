/*
 * Checks how typed text and the caller's value take turns in a field, by calling the state
 * functions directly without rendering anything. typeKeys plays both sides: type takes the key,
 * then followValue brings back the number the caller made of it.
 */
import { followValue, showValue, type } from './shownText'
import { readNumber } from './typedNumber'

/** Types a text key by key into a field whose caller keeps a number, and looks at both after each key. */
function typeKeys(keys: string, isStrict: boolean, from = '') {
  let amount = readNumber(from) ?? 0
  let shown = showValue(from)
  const seen = [...keys].map((key) => {
    const typed = key === '⌫' ? shown.text.slice(0, -1) : shown.text + key
    shown = type(shown, typed, isStrict)
    amount = readNumber(typed) ?? 0
    shown = followValue(shown, String(amount))
    return shown.text
  })
  return { seen, amount }
}

describe.each([false, true])('an amount typed key by key, strict: %p', (isStrict) => {
  // From "0", the key 3 makes "03", which gives way to the value "3" because of its leading zero;
  // "3," then stays, since it still reads as 3. Erasing down to "" stays empty although the amount
  // is 0.
  test.each([
    ['', '3.05', ['3', '3.', '3.0', '3.05'], 3.05],
    ['0', '3,50', ['3', '3,', '3,5', '3,50'], 3.5],
    ['0', '.05', ['0.', '0.0', '0.05'], 0.05],
    ['', '0.5', ['0', '0.', '0.5'], 0.5],
    ['', '.5', ['.', '.5'], 0.5],
    ['12.05', '⌫⌫⌫⌫⌫7', ['12.0', '12.', '12', '1', '', '7'], 7],
    ['', '٣٫٥', ['٣', '٣٫', '٣٫٥'], 3.5],
  ])('%j, then %s', (from, keys, seen, amount) => {
    expect(typeKeys(keys, isStrict, from)).toEqual({ seen, amount })
  })
})

// The two long numbers differ in their last digit alone and would be equal as JavaScript numbers,
// so this holds just while digits are compared.
test('a value that says something else takes the place of what was typed', () => {
  const typed = type(showValue('110'), '1100', false)
  expect(followValue(typed, '1006').text).toBe('1006')
  expect(
    followValue(type(showValue(''), '12345678901234567890', false), '12345678901234567891').text,
  ).toBe('12345678901234567891')
})

test('a value is followed to the letter where nothing was typed', () => {
  expect(followValue(showValue('3.50'), '3.5').text).toBe('3.5')
})

// No followValue call comes between the keys, so the value remains "59". The strict field drops
// the new "y" together with the "x".
test('a declined text stays, and gives way at the next key where the field is strict', () => {
  const declined = (isStrict: boolean) => type(showValue('59'), '59x', isStrict)
  expect(declined(true).text).toBe('59x')
  expect(type(declined(true), '59xy', true).text).toBe('59')
  expect(type(declined(false), '59xy', false).text).toBe('59xy')
})
