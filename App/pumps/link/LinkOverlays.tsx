import { useEffect } from 'react'
import { useStore } from 'react-redux'

import { LoadingSpinner } from '#/components/button'
import { Dialog } from '#/components/dialog'
import { CongratulationDialog } from '#/components/milk'
import { CustomToast } from '#/components/toast'
import { t } from '#/i18n'
import { closeCongratulation } from '#/services/milk'
import { clearStoreAfterApiCall } from '#/sessions'
import { GlobalConstants } from '#/shell/constants'
import { NavigationService } from '#/shell/navigation'
import { storeText } from '#/shell/storedValues'
import { type RootState } from '#/state/rootState'
import { TimerActions } from '#/state/timer'
import { type Tracking } from '#/storage/records'

import { type Notices, type Show } from './context'
import { leadToEntry, openEditor } from './sessions/announcements'

interface Props {
  notices: Notices
  show: Show
}

export function LinkOverlays({ notices, show }: Props) {
  return (
    <>
      {notices.isLoading && <LoadingSpinner />}
      <FirstDialog notices={notices} show={show} />
      {notices.showOfflineSessionsToast && <OfflineSessionsToast show={show} />}
    </>
  )
}

/** One at a time, in this order. A dialog stays until its button is pressed, whatever the pump does. */
function FirstDialog({ notices, show }: Props) {
  const store = useStore<RootState>()
  const { pumpOffEntry, congratsEntry, manualSessionLost } = notices
  if (notices.showFinalPumpingWarning) {
    return (
      <Dialog
        key="final"
        comesByItself
        title={t('session_warnings.final_warning_title')}
        message={t('session_warnings.final_warning_desc')}
        positive={t('freezer_popup.ok')}
        positiveOnPress={() => show({ showFinalPumpingWarning: false })}
      />
    )
  }
  if (notices.showIntialPumpingWarning) {
    return (
      <Dialog
        key="initial"
        comesByItself
        title={t('session_warnings.initial_warning_title')}
        message={t('session_warnings.initial_warning_desc')}
        positive={t('freezer_popup.ok')}
        positiveOnPress={() => show({ showIntialPumpingWarning: false })}
      />
    )
  }
  if (congratsEntry) {
    return (
      <CongratulationDialog
        visible
        comesByItself
        onClose={() => {
          show({ congratsEntry: undefined })
          void closeCongratulation()
          void leadToEntry({ store, show }, congratsEntry)
        }}
      />
    )
  }
  if (manualSessionLost) {
    return (
      <Dialog
        key="lost"
        comesByItself
        title={t('tracking.title')}
        message={t('tracking.manual_session_lost')}
        positive={t('bluetooth.ok')}
        positiveOnPress={() => {
          show({ manualSessionLost: false })
          store.dispatch(TimerActions.clearSession('pumping'))
          clearStoreAfterApiCall(store)
        }}
      />
    )
  }
  return pumpOffEntry && <PumpOffDialog entry={pumpOffEntry} show={show} />
}

function PumpOffDialog({ entry, show }: { entry: Tracking; show: Show }) {
  const close = () => show({ pumpOffEntry: undefined })
  function addAmount() {
    close()
    NavigationService.popToTopStack()
    openEditor(entry)
  }
  function neverAgain() {
    close()
    // If it can't be stored, the dialog comes once more.
    void storeText(GlobalConstants.PUMP_COMPLETE_NEVER_SHOW_AGAIN, 'true')
  }
  return (
    <Dialog
      comesByItself
      title="Pumping session complete"
      message={t('breastfeeding_pump.disclaimer_msg')}
      positive={t('volume_popup.add_amount')}
      positiveOnPress={addAmount}
      negative={t('volume_popup.save_without_amount')}
      negativeOnPress={close}
      neutral={t('volume_popup.never_show_again')}
      neutralPress={neverAgain}
    />
  )
}

const toastTime = 5000

function OfflineSessionsToast({ show }: { show: Show }) {
  useEffect(() => {
    const timer = setTimeout(() => show({ showOfflineSessionsToast: false }), toastTime)
    return () => clearTimeout(timer)
  }, [show])
  function onToastPress() {
    show({ showOfflineSessionsToast: false })
    NavigationService.navigate('Stats')
  }
  return <CustomToast message={t('ble_offline_popup.title')} onPress={onToastPress} />
}
