import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { AppActions } from '#/state/app'
import { useAppDispatch } from '#/state/hooks'

/** Confirms the deletion of an account. The user is signed out by then. */
export function AccountDeletedDialog() {
  const dispatch = useAppDispatch()
  return (
    <Dialog
      title={t('mom_information.done')}
      message={t('mom_information.success_message')}
      positive={t('mom_information.ok')}
      positiveOnPress={() => dispatch(AppActions.accountDeletedStatus(false))}
    />
  )
}
