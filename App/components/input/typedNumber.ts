/**
 * Numbers as people type them: with a point or a comma, in Western or Arabic digits. Whatever a
 * field hands on as an amount is read here.
 */
import { westernDigits } from '#/shell/text'

/** The number that a text holds; nothing where it holds none, or anything besides one. */
export function readNumber(text: string): number | undefined {
  const plain = plainNumber(text)
  return plain && /\d/.test(plain) ? Number(plain) : undefined
}

/**
 * Whether two texts read as the same amount, an empty field and a lone decimal point being the
 * beginning of one and so 0. Digits are compared, since long ones don't survive as numbers.
 */
export function isSameAmount(one: string, other: string): boolean {
  const amount = amountText(one)
  return amount !== undefined && amount === amountText(other)
}

function amountText(text: string): string | undefined {
  const [whole, fraction = ''] = plainNumber(text)?.split('.') ?? []
  return whole === undefined
    ? undefined
    : `${whole.replace(/^0+/, '')}.${fraction.replace(/0+$/, '')}`
}

/** Western digits with at most one point, or nothing where the text can't be written so. */
function plainNumber(text: string): string | undefined {
  const plain = westernDigits(text.trim()).replace(/[,٫،]/g, '.')
  return /^\d*\.?\d*$/.test(plain) ? plain : undefined
}
