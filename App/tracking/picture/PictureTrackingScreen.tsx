import { useState } from 'react'

import { EntryScreen, NoteField, useEntryPicture, useEntrySave } from '#/components/entry'
import { TrackingPicture } from '#/components/trackingPicture'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { GlobalConstants } from '#/shell/constants'
import { type Moment } from '#/shell/dates'

/** Records a photo as an entry of its own. */
export function PictureTrackingScreen() {
  const [time, setTime] = useState<Moment>(now)
  const [note, setNote] = useState('')
  const { picture, choose } = useEntryPicture()
  const saving = useEntrySave()

  const save = () =>
    void saving.save({
      trackingType: GlobalConstants.TRACKING_TYPE_PICTURE,
      trackAt: time,
      remark: note,
      picture,
    })

  return (
    <EntryScreen
      name="picture_tracking_screen"
      title={t('tracking.picture')}
      time={time}
      onTimeChange={setTime}
      saving={saving}
      onSave={save}
      isIncomplete={picture.id === ''}
    >
      <NoteField note={note} onChange={setNote} isLocked={saving.isSaving} capitalizesWords />
      <TrackingPicture onPicChange={choose} isEditable={!saving.isSaving} />
    </EntryScreen>
  )
}
