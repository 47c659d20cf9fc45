import { useEffect, useEffectEvent, useState } from 'react'
import { useStore } from 'react-redux'

import { useEntryBaby } from '#/components/babyChoice'
import {
  EntryScreen,
  NoteField,
  useEntryPicture,
  useEntrySave,
  useSaveByItself,
  useShortcutTaken,
} from '#/components/entry'
import { KindRow } from '#/components/entryFields/KindRow'
import { TrackingPicture } from '#/components/trackingPicture'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { switchToBaby } from '#/services/babies/switchToBaby'
import { nappyValues } from '#/services/entries/entryValues'
import { type Moment } from '#/shell/dates'
import { batchTypes } from '#/shell/entryCodes'
import { useAppRoute } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'
import { type AddBaby } from '#/storage/records'

import { kindOf } from './kinds'

/** Records a change of nappy. */
export function NappyTrackingScreen() {
  const { params } = useAppRoute<'NappyTrackingScreen'>()
  const isByVoice = params?.isSiriNameReturned === true
  const [kind, setKind] = useState(() => kindOf(params))
  const [time, setTime] = useState<Moment>(now)
  const [note, setNote] = useState('')
  const { picture, choose } = useEntryPicture()
  const baby = useEntryBaby(params?.baby?.babyId)
  const saving = useEntrySave({ baby, trackingMode: isByVoice ? 'voice' : 'manual' })

  // A notification can be pressed while the screen is open.
  const [applied, setApplied] = useState(params)
  if (params !== applied) {
    setApplied(params)
    if (params) setKind(kindOf(params))
    if (params?.baby) baby.choose(params.baby.babyId)
  }

  useBabyOfRoute(params?.baby)
  useShortcutTaken('diaper')

  const save = () =>
    void saving.save({
      ...nappyValues(batchTypes[kind]),
      trackAt: time,
      remark: note,
      picture,
    })
  useSaveByItself(isByVoice, save)

  return (
    <EntryScreen
      name="diaper_tracking_screen"
      title={t('nappy_tracking.nappy')}
      time={time}
      onTimeChange={setTime}
      saving={saving}
      onSave={save}
    >
      <KindRow chosen={kind} onChoose={setKind} />
      <NoteField note={note} onChange={setNote} isLocked={saving.isSaving} />
      <TrackingPicture onPicChange={choose} isEditable={!saving.isSaving} />
    </EntryScreen>
  )
}

/** Whoever opens the screen for a baby makes it the selected one. */
function useBabyOfRoute(baby: AddBaby | undefined) {
  const store = useStore<RootState>()
  const selected = useAppSelector(({ home }) => home.selected_baby.babyId)
  const select = useEffectEvent((given: AddBaby) => {
    if (given.babyId !== selected) void switchToBaby(store, given)
  })
  useEffect(() => {
    if (baby) select(baby)
  }, [baby])
}
