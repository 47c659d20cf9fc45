import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { shareSheet } from '#/platform/share'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'

/** Offers the link to the app's download page in the system's share sheet. */
export async function shareApp(): Promise<void> {
  logInBackground(Constants.SHARE, { app_shared: 'successful' })
  const lines = [t('share_app.message'), t('share_app.download_now'), Constants.APP_DOWNLOAD_LINK]
  try {
    await shareSheet.text({ title: t('share_app.title'), message: lines.join(' \n ') })
  } catch (error) {
    const reason = error instanceof Error ? error.message : ''
    systemAlert.show({ message: reason || t('generic.error_message') })
  }
}
