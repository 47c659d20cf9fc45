import { useEffect, useState } from 'react'
import { useStore } from 'react-redux'

import { finishDeletion } from '#/account'
import { LoadingSpinner } from '#/components/button'
import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { crashReports } from '#/platform/crashReports'
import { showFailureAlert } from '#/shell/failures'
import { AppActions, AppSelectors } from '#/state/app'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'

/** Clears the phone of an account that the server has deleted, also after a restart, and then says so. */
export function AccountDeletionHandler() {
  const store = useStore<RootState>()
  const step = useAppSelector(AppSelectors.accountDeletion)?.step
  const [hasFailed, setFailed] = useState(false)

  useEffect(() => {
    if (step !== 'confirmed') return
    finishDeletion(store).catch((error: unknown) => {
      crashReports.recordError(error, 'Deletion of the account')
      // The next start and the next sign-in try again.
      setFailed(true)
      showFailureAlert()
    })
  }, [store, step])

  if (step === 'confirmed') return !hasFailed && <LoadingSpinner />
  return (
    step === 'done' && (
      <Dialog
        title={t('mom_information.done')}
        message={t('mom_information.success_message')}
        positive={t('mom_information.ok')}
        positiveOnPress={() => store.dispatch(AppActions.noteDeletion())}
      />
    )
  )
}
