/** How the user is told that something did not work, where no dialog of the screen does it. */
import { t } from '#/i18n'
import { type RootState } from '#/state/rootState'
import { createSignal } from '#/storage/signal'

/** Why something that needs the server didn't happen: there is no network, or it went wrong. */
export const failureText = ({ app }: RootState) =>
  t(app.isInternetAvailable ? 'generic.error_message' : 'generic.no_internet')

export interface FailureAlert {
  /** Without one it says that something went wrong. */
  message?: string
  onOk?: () => void
}

const alerts = createSignal<FailureAlert>()

/** It also reaches a user who has left the screen. `FailureAlerts` draws it. */
export const showFailureAlert = (alert: FailureAlert = {}): void => alerts.emit(alert)

export const onFailureAlert = alerts.subscribe
