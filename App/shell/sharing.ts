import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { shareSheet } from '#/platform/share'

/** Offers a text in the system's share sheet, and resolves when that has closed. The user is told of a failure. */
export async function shareMessage(title: string, message: string): Promise<void> {
  try {
    await shareSheet.text({ title, message })
  } catch (error) {
    const reason = error instanceof Error ? error.message : ''
    systemAlert.show({ message: reason || t('generic.error_message') })
  }
}
