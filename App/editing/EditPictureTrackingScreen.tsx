/*
 * Edits the note of a picture entry: the frame is told that a picture is required, and saving
 * passes the new note beside the old one.
 */
import { t } from '#/i18n'
import { useAppRoute } from '#/shell/navigation'

import { EditScreen } from './frame/EditScreen'
import { useEdit } from './frame/useEdit'

export function EditPictureTrackingScreen() {
  const edit = useEdit(useAppRoute<'EditPictureTrackingScreen'>().params)
  return (
    <EditScreen
      edit={edit}
      name="picture_edit_screen"
      title={t('tracking.picture')}
      isPictureRequired
      onSave={() => void edit.save({ remark: edit.note }, { remark: edit.item.remark })}
    />
  )
}
