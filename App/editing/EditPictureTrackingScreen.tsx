import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { useAppRoute } from '#/shell/navigation'

import { EditScreen } from './frame/EditScreen'
import { useEdit } from './frame/useEdit'

export function EditPictureTrackingScreen() {
  const edit = useEdit(useAppRoute<'EditPictureTrackingScreen'>().params)
  const trackingType = GlobalConstants.TRACKING_TYPE_PICTURE
  return (
    <EditScreen
      edit={edit}
      name="picture_edit_screen"
      title={t('tracking.picture')}
      isPictureRequired
      onSave={() => void edit.save({ trackingType, remark: edit.note })}
    />
  )
}
