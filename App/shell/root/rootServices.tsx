/**
 * What runs beside the screens, in the order in which it starts: most of it draws nothing, the rest
 * only dialogs. What is marked `signedIn` lives from a sign-in to the sign-out.
 *
 * Yet to take their places: SiriComponent, OfflineComponent, BleRootConnection, NotificationPopups and
 * the seven stopwatches (signed in) before the server notice; DeepLinkHandler (signed in) after it;
 * RemoteConfig, WidgetDataHandler, AppStateHandler, WatchDataHandler and WidgetActions (signed in) last.
 */
import { ServerNotRespondView } from '#/components/serverNotRespond'
import { AppActions } from '#/state/app'
import { useAppDispatch, useAppSelector } from '#/state/hooks'

import { CaregiverRevokedDialog } from './CaregiverRevokedDialog'
import { StorageNoticeDialogs } from './StorageNoticeDialogs'
import { useVoiceRefusal } from './useVoiceRefusal'

export function RootServices() {
  const dispatch = useAppDispatch()
  const { isApiNotRespond, showCgRevokePopup } = useAppSelector(({ app }) => app)
  const { voiceRefusalDialog } = useVoiceRefusal()
  return (
    <>
      <ServerNotRespondView
        visible={isApiNotRespond}
        onPress={() => dispatch(AppActions.apiNotRespondStatus(false))}
      />
      {showCgRevokePopup && <CaregiverRevokedDialog />}
      {voiceRefusalDialog}
      <StorageNoticeDialogs />
    </>
  )
}
