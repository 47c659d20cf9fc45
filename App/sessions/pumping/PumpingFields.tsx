import { useState } from 'react'

import { NoteField } from '#/components/entry'
import { ExperienceChoice } from '#/components/entryFields/ExperienceChoice'
import { type VolumeSetting } from '#/components/measurement'
import { TrackingPicture } from '#/components/trackingPicture'
import { isMilkGone } from '#/services/milk'
import { useAppSelector } from '#/state/hooks'
import { type Tracking } from '#/storage/records'

import { StorageFields } from './milk/StorageFields'
import { VolumeFields } from './milk/VolumeFields'
import { type PumpingDraft } from './usePumpingDraft'

interface Props {
  draft: PumpingDraft
  setting: VolumeSetting
  storageProblem: string | undefined
  onStorageProblem: (problem: string | undefined) => void
  /** The storage fields have just appeared, below what the screen shows. */
  onStorageOpen: () => void
  isLocked: boolean
  /** What the session was saved as: by then it was settled where the milk goes. */
  entry?: Tracking
}

/** All that is entered about a pumping session, whether the stopwatch times it or a pump. */
export function PumpingFields({ draft, setting, isLocked, entry, ...props }: Props) {
  const form = draft.withSaved(useAppSelector(draft.enteredIn))
  // The store has it trimmed, which would take away the blank that was just typed.
  const [note, setNote] = useState(form.note)
  return (
    <>
      <VolumeFields
        setting={setting}
        amounts={form.amounts}
        lastBreast={form.lastBreast}
        onChange={draft.change}
        isLocked={isLocked}
        isFixed={entry && isMilkGone(entry)}
      />
      <ExperienceChoice
        isBad={form.isBadSession}
        onChange={(isBadSession) => draft.change({ isBadSession })}
        isLocked={isLocked}
      />
      <NoteField
        note={note}
        onChange={(text) => {
          setNote(text)
          draft.change({ note: text })
        }}
        isLocked={isLocked}
        maxHeight={50}
        capitalizesWords
      />
      <TrackingPicture
        picture={form.pictureId}
        onPicChange={draft.selectedTrackingPic}
        isEditable={!isLocked}
      />
      {!entry && (
        <StorageFields
          label={form.label}
          onChange={(label, problem) => {
            draft.change({ label })
            props.onStorageProblem(problem)
            if (label && !form.label) props.onStorageOpen()
          }}
          problem={props.storageProblem}
          isLocked={isLocked}
        />
      )}
    </>
  )
}
