import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { NavigationService } from '#/shell/navigation'
import { AppActions } from '#/state/app'
import { useAppDispatch } from '#/state/hooks'
import { UserActions } from '#/state/user'

/** Tells a user that her last family removed her as caregiver; what she can still do is in the More tab. */
export function CaregiverRevokedDialog() {
  const dispatch = useAppDispatch()
  return (
    <Dialog
      comesByItself
      title={t('generic.care_giver_title')}
      message={t('generic.care_giver_message')}
      positive={t('generic.ok')}
      positiveOnPress={() => {
        dispatch(UserActions.updateUserRole(GlobalConstants.NONE))
        NavigationService.navigate('More')
        dispatch(AppActions.showPopup(false))
      }}
    />
  )
}
