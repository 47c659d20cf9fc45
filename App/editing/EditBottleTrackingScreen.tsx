/*
 * Edits the kind and amount of a bottle feed. Both start from the entry, the amount converted to
 * the volume unit in use, and the form below changes them. Saving first goes through askOrSave,
 * which may open the volume dialog; the dialog then either returns to the form or calls save
 * itself.
 */
import { useState } from 'react'

import { inUnit } from '#/components/entryAmounts'
import { FeedRow } from '#/components/entryFields/FeedRow'
import { AmountEntry, asksForVolume, useVolumeUnit, VolumeDialog } from '#/components/measurement'
import { useEntered } from '#/components/useEntered'
import { t } from '#/i18n'
import { useAppRoute } from '#/shell/navigation'

import { bottleAmountOf, bottleKindOf, editedBottle } from './editRules'
import { FixedValue } from './FixedValue'
import { EditScreen } from './frame/EditScreen'
import { useEdit } from './frame/useEdit'

/** A feed from stored milk has used up its container, so its kind and amount are fixed, and it stays. */
export function EditBottleTrackingScreen() {
  const edit = useEdit(useAppRoute<'EditBottleTrackingScreen'>().params)
  const setting = useVolumeUnit()
  const [kind, setKind] = useEntered(bottleKindOf(edit.item))
  const [isAsking, setAsking] = useState(false)
  // Stays 0 until the unit setting is there, and save does nothing before that.
  const start = setting ? bottleAmountOf(edit.item, setting.unit) : 0
  const [amount, setAmount] = useEntered(start)
  const isStoredMilk = kind === 'storedMilk'

  // Also called by the dialog, so it closes the question before anything else. Both sets of values
  // are built in the same unit, the entered one first and the starting one second.
  function save() {
    setAsking(false)
    if (!setting) return
    void edit.save(
      editedBottle(amount, setting.unit, kind),
      editedBottle(start, setting.unit, bottleKindOf(edit.item)),
    )
  }

  async function askOrSave() {
    // The order matters: asksForVolume is awaited only for an amount of 0 that isn't stored milk,
    // so other feeds are saved without a question.
    if (!isStoredMilk && amount === 0 && (await asksForVolume())) setAsking(true)
    else save()
  }

  return (
    <EditScreen
      edit={edit}
      name="edit_bottle_tracking_screen"
      title={t('bottle_tracking.bottle')}
      onSave={() => void askOrSave()}
      hidesDelete={isStoredMilk}
      hidesNote={kind === undefined}
    >
      {!isStoredMilk && (
        <FeedRow
          chosen={kind}
          onChoose={setKind}
          isLocked={edit.isLocked}
          breastMilkCaption="milk"
        />
      )}
      {setting && isStoredMilk && (
        <FixedValue name={t('bottle_tracking.volume')} value={inUnit(amount, setting.unit)} />
      )}
      {setting && kind && !isStoredMilk && (
        <AmountEntry
          {...setting}
          start={start}
          onChange={setAmount}
          label={t('bottle_tracking.volume')}
          isEditable={!edit.isLocked}
        />
      )}
      <VolumeDialog visible={isAsking} onAddAmount={() => setAsking(false)} onSaveWithout={save} />
    </EditScreen>
  )
}
