import { type TextKey } from '#/i18n'

/** What is pointed out under a password that is typed to log in. It can be sent all the same. */
export function loginPasswordHint(password: string): TextKey | undefined {
  if (password === '') return 'login.blank_password_error_message'
  return password.includes(' ') ? 'login.no_space_in_password' : undefined
}

/** The first rule that a new password breaks. An empty one is not wrong yet. */
export function newPasswordError(password: string): TextKey | undefined {
  if (password === '') return undefined
  if (password.length < 8) return 'signup.password_min_length'
  if (password.length > 20) return 'signup.password_too_long'
  if (!/\d/.test(password)) return 'signup.password_no_numbers'
  if (!/[a-z]/i.test(password)) return 'signup.password_no_letters'
  return /^[a-z\d!@#$%^&*()_+]+$/i.test(password) ? undefined : 'signup.password_invalid_characters'
}

export const alreadyExists = 'signup.customer.already.exists'

/**
 * Who knows an e-mail address that is not free: the ticket login, where it has a password, or the
 * customer records alone. A reason that names neither cancels those before it.
 */
export function whoKnows(reasons: readonly unknown[], message: string | undefined) {
  let known: 'login' | 'records' | undefined
  for (const reason of reasons.map((entry) => String(JSON.stringify(entry)))) {
    if (reason.includes('Salesforce')) known ??= 'records'
    else known = reason.includes('CAS') ? 'login' : undefined
  }
  return known ?? (message === alreadyExists ? 'login' : undefined)
}

/** Whether the provider's pages have arrived at the reply address, which may be a bare path. */
export function isResetReply(url: string, replyAddress: string, resetPage: string): boolean {
  const origin = replyAddress.startsWith('/') ? /^\w+:\/\/[^/]+/.exec(resetPage)?.[0] : ''
  return url.startsWith(`${origin}${replyAddress}#id_token=`)
}
