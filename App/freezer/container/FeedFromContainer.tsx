/*
 * Records a feed from one container. The amount starts at the whole content, which is also its
 * maximum, and time and note are optional. SAVE passes through `askOrFeed`, which may first ask
 * about expired milk, and then `feed` hands the entry to `useEntrySave`, whose dialogs are shown
 * here. The container isn't changed separately: the entry carries how to use it up.
 */
import { useState } from 'react'

import { useEntryBaby } from '#/components/babyChoice'
import { ConfirmDialog } from '#/components/dialog'
import { EntryDialogs, NoteField, returnToTab, useEntrySave } from '#/components/entry'
import { type VolumeSetting } from '#/components/measurement'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { isAndroid } from '#/platform/os'
import { isExpired } from '#/services/milk'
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
  /**
   * Without it the feed counts as given at the moment of saving.
   */
  trackAt?: number
  pictureId?: string
}

/** Records a bottle feed that uses the container up. */
export function FeedFromContainer({ container, unit, babyId, trackAt, pictureId = '' }: Props) {
  const saving = useEntrySave({ baby: useEntryBaby(babyId), trackingMode: 'none' })
  const { save, isSaving } = saving
  // The content in the user's unit, so `amount` and `unit` passed to `feedFrom` belong together.
  const whole = amountIn(unit, container)
  const [amount, setAmount] = useState(whole)
  const [note, setNote] = useState('')
  const [time, setTime] = useState<Moment | undefined>(trackAt)
  /** The calendar reports every day that is pressed; its CANCEL brings this one back. */
  const [timeBefore, setTimeBefore] = useState(time)

  /** Milk can expire while the screen is open. Then the user is asked once whether she did feed it. */
  const [expiry, setExpiry] = useState<'asked' | 'confirmed'>()

  // Read at the press and not at opening, so a screen left open for ten minutes doesn't record a
  // feed ten minutes too early.
  const fedAt = () => (time === undefined ? now() : toDate(time).getTime())

  const feed = () =>
    void save({
      ...feedFrom(container, { amount, unit }),
      trackAt: fedAt(),
      remark: note.trim(),
      picture: { id: pictureId },
    })

  function askOrFeed() {
    // Expiry is judged at the time of the feed, not at present: milk that expired at 14:00 and was
    // fed at 13:00 raises no question. Once confirmed, a repeated SAVE after a failed one doesn't
    // ask again.
    if (expiry !== 'confirmed' && isExpired(container, fedAt())) setExpiry('asked')
    else feed()
  }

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
      onSave={askOrFeed}
    >
      <VolumeEntry
        unit={unit}
        maximum={whole}
        start={whole}
        onChange={setAmount}
        isLocked={isSaving}
      />
      <NoteField note={note} onChange={setNote} isLocked={isSaving} />
      {expiry === 'asked' && (
        <ConfirmDialog
          title={t('virtual_freezer.notification_title2')}
          positive={t('virtual_freezer.feed_milk').toUpperCase()}
          negative={t('generic.cancel').toUpperCase()}
          onClose={() => setExpiry(undefined)}
          onConfirm={() => {
            // `feed` is called directly because `expiry` is still 'asked' in this render; going
            // through `askOrFeed` would open the question again.
            setExpiry('confirmed')
            feed()
          }}
        />
      )}
      <EntryDialogs saving={saving} />
    </ContainerScreen>
  )
}
