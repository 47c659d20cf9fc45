import { useState } from 'react'

import { useEntryBaby } from '#/components/babyChoice'
import { EntryDialogs, NoteField, returnToTab, useEntrySave } from '#/components/entry'
import { type VolumeSetting } from '#/components/measurement'
import { now } from '#/platform/clock'
import { isAndroid } from '#/platform/os'
import { type Moment, toDate } from '#/shell/dates'
import { type VirtualFreezerSchema } from '#/storage/records'

import { feedFrom } from '../changes/milkChanges'
import { amountIn } from '../list/listRules'
import { StorageHeader } from '../StorageHeader'
import { VolumeEntry } from '../VolumeEntry'

import { ContainerScreen } from './ContainerScreen'

interface Props extends Pick<VolumeSetting, 'unit'> {
  container: VirtualFreezerSchema
  /** What the user has entered on the bottle screen already. */
  babyId?: string
  trackAt?: number
  pictureId?: string
}

/** Records a bottle feed that uses the container up. */
export function FeedFromContainer({ container, unit, babyId, trackAt, pictureId = '' }: Props) {
  const saving = useEntrySave({ baby: useEntryBaby(babyId), trackingMode: 'none' })
  const { save, isSaving } = saving
  const whole = amountIn(unit, container)
  const [amount, setAmount] = useState(whole)
  const [note, setNote] = useState('')
  const [time, setTime] = useState<Moment | undefined>(trackAt)
  /** The calendar reports every day that is pressed; its CANCEL brings this one back. */
  const [timeBefore, setTimeBefore] = useState(time)

  const feed = () =>
    void save({
      ...feedFrom(container, { amount, unit }),
      trackAt: time === undefined ? now() : toDate(time),
      remark: note.trim(),
      picture: { id: pictureId },
    })

  return (
    <ContainerScreen
      {...{ container, unit }}
      header={
        <StorageHeader
          hideCalendarNBaby={false}
          baby={saving.baby}
          selectedDate={time}
          getSelectedDate={setTime}
          calenderIconPressed={() => setTimeBefore(time)}
          calendarNegativePressed={() => setTime(timeBefore)}
          ableToOpen={isSaving}
        />
      }
      onBack={isAndroid ? () => void returnToTab() : undefined}
      isBusy={isSaving}
      canSave={amount > 0}
      onSave={feed}
    >
      <VolumeEntry
        unit={unit}
        maximum={whole}
        start={whole}
        onChange={setAmount}
        isLocked={isSaving}
      />
      <NoteField note={note} onChange={setNote} isLocked={isSaving} />
      <EntryDialogs saving={saving} />
    </ContainerScreen>
  )
}
