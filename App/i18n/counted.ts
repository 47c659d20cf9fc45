/**
 * The digits of a number and the form that a unit takes after it. Arabic has one for 1, 2, 3 to 10, 11 and
 * more, and whole hundreds, and writes the first two without digits. So the text of an Arabic unit holds
 * all five, divided by "|".
 */
export function inForm(count: number, unit: string): readonly [digits: string, word: string] {
  const [one, two, few = unit, many = few, hundreds = few] = unit.split('|')
  if (two === undefined) return [String(count), unit]
  if (count === 1) return ['', one ?? '']
  if (count === 2) return ['', two]
  const rest = count % 100
  if (rest > 10) return [String(count), many]
  return [String(count), rest > 2 ? few : hundreds]
}

/** "5 weeks" */
export const counted = (count: number, unit: string): string =>
  inForm(count, unit).filter(Boolean).join(' ')
