/**
 * What runs beside the screens, in the order in which it starts: most of it draws nothing, the rest
 * only dialogs. What is marked `signedIn` lives from a sign-in to the sign-out.
 */
import { FailureAlerts } from '#/components/dialog'
import { ServerNotRespondView } from '#/components/serverNotRespond'
import { InCurrentLanguage } from '#/i18n'
import { SessionTimers } from '#/sessions'
import { NotificationPopups } from '#/notifications'
import { DeepLinkHandler } from '#/outside/links'
import { SiriComponent } from '#/outside/voice'
import { WatchDataHandler } from '#/outside/watch'
import { WidgetActions, WidgetDataHandler } from '#/outside/widget'
import { BleRootConnection } from '#/pumps'
import { AppActions } from '#/state/app'
import { useAppDispatch, useAppSelector } from '#/state/hooks'

import { AccountDeletionHandler } from './AccountDeletionHandler'
import { AppStateHandler } from './AppStateHandler'
import { BabyAnnouncement } from './BabyAnnouncement'
import { CaregiverRevokedDialog } from './CaregiverRevokedDialog'
import { InterruptedPhoto } from './InterruptedPhoto'
import { OfflineComponent } from './OfflineComponent'
import { RemoteConfig } from './RemoteConfig'
import { LostChangesDialog } from './LostChangesDialog'
import { RefusedEntriesDialog } from './RefusedEntriesDialog'
import { StorageNoticeDialogs } from './StorageNoticeDialogs'
import { TimeZoneChange } from './TimeZoneChange'
import { useVoiceRefusal } from './useVoiceRefusal'

/**
 * React runs the effects of siblings that mount together from top to bottom, so moving a line
 * below changes what starts first. After a later sign-in just the marked ones mount, again in this
 * order, while the others have been running since the start.
 */
export function RootServices() {
  const dispatch = useAppDispatch()
  // Takes the whole slice, so any change in `app` draws this list again.
  const { signedIn, isApiNotRespond, showCgRevokePopup } = useAppSelector(({ app }) => app)
  // One hook serves two places: the function goes to the Siri component, which goes away at
  // sign-out, and the dialog is drawn further down without regard to `signedIn`.
  const { siriValidationPopUp, voiceRefusalDialog } = useVoiceRefusal()
  // A sign-out unmounts what is marked `signedIn`: its effects are cleaned up and its local state
  // is lost, so nothing kept there passes to the next user. The server notice, in contrast, stays
  // mounted and is shown by its flag, which its button resets.
  return (
    <>
      {signedIn && <SiriComponent siriValidationPopUp={siriValidationPopUp} />}
      {signedIn && (
        <InCurrentLanguage>
          <OfflineComponent />
        </InCurrentLanguage>
      )}
      {signedIn && <BleRootConnection />}
      {signedIn && <NotificationPopups />}
      {signedIn && <SessionTimers />}
      <ServerNotRespondView
        visible={isApiNotRespond}
        onPress={() => dispatch(AppActions.apiNotRespondStatus(false))}
      />
      {signedIn && <DeepLinkHandler />}
      {signedIn && <InterruptedPhoto />}
      {showCgRevokePopup && <CaregiverRevokedDialog />}
      <AccountDeletionHandler />
      {voiceRefusalDialog}
      <RemoteConfig />
      <WidgetDataHandler />
      <AppStateHandler />
      <StorageNoticeDialogs />
      <FailureAlerts />
      {signedIn && <RefusedEntriesDialog />}
      {signedIn && <LostChangesDialog />}
      {signedIn && <BabyAnnouncement />}
      <WatchDataHandler />
      {signedIn && <WidgetActions />}
      {signedIn && <TimeZoneChange />}
    </>
  )
}
