import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'

/** Says it in the system's alert, which also reaches a user who has left the screen. */
export function sayNotSaved(message = t('generic.error_message')): void {
  systemAlert.show({ title: t('generic.alert_title'), message })
}
