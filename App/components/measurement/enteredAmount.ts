import { readNumber } from '#/components/input'

/** The amount that a typed text stands for, which is 0 before the first digit. What can't be read is none. */
export function enteredAmount(text: string): number | undefined {
  // A zero in front changes no number, and makes one of an empty field or a lone decimal point.
  return readNumber(`0${text.trim()}`)
}
