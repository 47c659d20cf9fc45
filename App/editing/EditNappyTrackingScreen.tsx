/*
 * Edits the kind and the note of a nappy entry. The chosen kind is kept here, while the text of
 * the note comes from the edit object, and saving hands over both beside the values that the entry
 * came with.
 */
import { KindRow } from '#/components/entryFields/KindRow'
import { useEntered } from '#/components/useEntered'
import { t } from '#/i18n'
import { useAppRoute } from '#/shell/navigation'

import { nappyKindOf, editedNappy } from './editRules'
import { EditScreen } from './frame/EditScreen'
import { useEdit } from './frame/useEdit'

export function EditNappyTrackingScreen() {
  const edit = useEdit(useAppRoute<'EditNappyTrackingScreen'>().params)
  // The kind is derived from the entry by nappyKindOf, and editedNappy turns it back into fields
  // on saving.
  const [kind, setKind] = useEntered(nappyKindOf(edit.item))
  return (
    <EditScreen
      edit={edit}
      name="edit_nappy_tracking_screen"
      title={t('nappy_tracking.nappy')}
      // The note of a nappy is kept as it was typed, with its blanks.
      onSave={() =>
        void edit.save(
          { ...editedNappy(kind), remark: edit.note },
          { ...editedNappy(nappyKindOf(edit.item)), remark: edit.item.remark },
        )
      }
    >
      <KindRow chosen={kind} onChoose={setKind} isLocked={edit.isLocked} />
    </EditScreen>
  )
}
