import { t } from '#/i18n'

/** What the user is told of a change that did not go through. */
export function reasonOf({ kind, message }: { kind: string; message?: string }): string {
  if (kind === 'gone') return t('virtual_freezer.container_gone')
  if (kind === 'unanswered') return t('generic.server_not_respond')
  return message ?? t('generic.error_message')
}
