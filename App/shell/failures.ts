/** How the user is told that something did not work, where no dialog of the screen does it. */
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { type RootState } from '#/state/rootState'

/** Why something that needs the server didn't happen: there is no network, or it went wrong. */
export const failureText = ({ app }: RootState) =>
  t(app.isInternetAvailable ? 'generic.error_message' : 'generic.no_internet')

interface FailureAlert {
  /** Without one it says that something went wrong. */
  message?: string
  onOk?: () => void
}

/** The system's alert also reaches a user who has left the screen. */
export function showFailureAlert({
  message = t('generic.error_message'),
  onOk,
}: FailureAlert = {}): void {
  systemAlert.show({
    title: t('generic.alert_title'),
    message,
    buttons: [{ text: t('freezer_popup.ok'), onPress: onOk }],
  })
}
