import { t } from '#/i18n'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { shareMessage } from '#/shell/sharing'

/** Offers the link to the app's download page in the system's share sheet. */
export async function shareApp(): Promise<void> {
  logInBackground(Constants.SHARE, { app_shared: 'successful' })
  const lines = [t('share_app.message'), t('share_app.download_now'), Constants.APP_DOWNLOAD_LINK]
  await shareMessage(t('share_app.title'), lines.join(' \n '))
}
