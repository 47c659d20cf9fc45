/** What a text field shows: its caller's value, or what the user has typed since. */
import { isSameAmount } from './typedNumber'

export interface ShownText {
  readonly text: string
  readonly isTyped: boolean
  /** The caller's value when it was last looked at. */
  readonly value: string
}

export function showValue(value: string): ShownText {
  return { text: value, isTyped: false, value }
}

/**
 * The caller's value has changed, and takes the place of the text. But a number that is being typed
 * stays as it is written while the value says the same: "3.0" is on its way to 3.05, although the
 * caller has just made a 3 of it.
 */
export function followValue(shown: ShownText, value: string): ShownText {
  return shown.isTyped && isOnItsWay(shown.text, value) ? { ...shown, value } : showValue(value)
}

/**
 * The user has changed the text. With `isStrict`, a text that the caller left out of its value gives
 * way to that value at the next key.
 */
export function type(shown: ShownText, text: string, isStrict: boolean): ShownText {
  const isDeclined = isStrict && shown.text !== shown.value && !isOnItsWay(shown.text, shown.value)
  return isDeclined ? showValue(shown.value) : { ...shown, text, isTyped: true }
}

/** Zeros in front lead nowhere: a 5 typed behind the 0 of an empty amount is a 5. */
function isOnItsWay(text: string, value: string): boolean {
  return isSameAmount(text, value) && !/^0\d/.test(text)
}
