import { t } from '#/i18n'
import { isRecord } from '#/storage/isRecord'

/** Why the server refused an invitation code, from its list of reasons. Nothing without a reason. */
export function codeRefusalText(reasons: unknown): string | undefined {
  if (!Array.isArray(reasons) || reasons.length === 0) return undefined
  const [first]: unknown[] = reasons
  const reason = isRecord(first) && typeof first.activateCode === 'string' ? first.activateCode : ''
  if (reason.includes('expired')) return t('signup.expired_code')
  return reason.includes('already') ? reason : t('signup.invalid_code')
}
