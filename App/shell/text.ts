/** Checking what the user types, and writing texts in the forms she knows. */

const atom = String.raw`[^<>()[\]\\.,;:\s@"]+`
const localPart = String.raw`(?:${atom}(?:\.${atom})*|".+")`
const domain = String.raw`(?:\[\d{1,3}(?:\.\d{1,3}){3}\]|(?:[a-zA-Z\d-]+\.)+[a-zA-Z]{2,})`
const email = new RegExp(`^${localPart}@${domain}$`)

export function validateEmail(text: unknown): boolean {
  return email.test(String(text))
}

/**
 * Whether a text holds a character that has no place in a name or a number.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function validateSpecialChracter(text: string | null | undefined): boolean {
  return /[!@#$%^&*()_+\-=[\]{};':"\\|,.<>/?]/.test(text ?? '')
}

/** Puts the values in the places of a template, "{0} of {1}", from left to right whatever their numbers. */
export function formatString(template: string, ...values: readonly unknown[]): string {
  const left = [...values]
  return template.replace(/\{[^}]*\}/g, (place) => (left.length > 0 ? String(left.shift()) : place))
}

/** "(555) 123-4567" for an American number; anything else stays as it is. */
export function phoneNumberInUsFormat<Value>(value: Value): Value | string {
  const digits = String(value).replace(/\D/g, '')
  const [, country, area, exchange, line] = /^(1?)(\d{3})(\d{3})(\d{4})$/.exec(digits) ?? []
  return line ? `${country ? '+1 ' : ''}(${area}) ${exchange}-${line}` : value
}

/** Arabic and Persian digits become Western ones; everything else stays. */
export function westernDigits(text: string): string {
  return text
    .replace(/[٠-٩]/g, (digit) => String(digit.charCodeAt(0) - 0x660))
    .replace(/[۰-۹]/g, (digit) => String(digit.charCodeAt(0) - 0x6f0))
}
