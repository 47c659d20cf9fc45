import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { EntryScreen, useEntrySave, useShortcutTaken } from '#/components/entry'
import { useVolumeUnit, type VolumeSetting } from '#/components/measurement'
import { useNow } from '#/components/useNow'
import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'
import { type Tracking } from '#/storage/records'

import { useLastEndingSide } from '../../form/useLastEndingSide'
import { PumpingFields } from '../PumpingFields'
import { dataOfEntry } from '../pumpingForm'
import { useFormScroll } from '../useFormScroll'
import { type Opening, plainOpening, useFillOnOpening, useWayBack } from '../useOpening'
import { usePumpingDraft } from '../usePumpingDraft'

import { LinkedPump } from './LinkedPump'
import { modelOf } from './liveRules'
import { usePumpBaby } from './usePumpBaby'
import { useShownSession } from './useShownSession'

/** A linked pump times the session, and the pump link saves it with what is entered here. */
export function LinkedSession({ opening }: { opening: Opening }) {
  const { scroller, showStorage } = useFormScroll()
  const time = useNow()
  const shown = useShownSession(time)
  const { session, entry } = shown
  const setting = useVolumeUnit(session?.id)
  const saving = useEntrySave({ baby: usePumpBaby(shown) })
  const lastEndingSide = useLastEndingSide(GlobalConstants.TRACKING_TYPE_PUMPING, saving.baby)
  const model = useAppSelector(() => modelOf(GetterSetter.getPumpName())?.title)
  // It is steered on the pump.
  useShortcutTaken('pumping')

  return (
    <EntryScreen
      name="pumping_tracking_screen"
      title={opening.pumpName || model || t('tracking.pumping')}
      lastTrackingData={lastEndingSide}
      textStartTime
      time={session ? session.start * 1000 : time}
      saving={saving}
      onLeave={useWayBack(opening)}
      scrollRef={scroller}
    >
      <LinkedPump />
      {/* Before the first session there is nothing to which an amount could belong. */}
      {setting && session && (!session.entryId || entry) && (
        <SessionForm
          key={`${session.id} ${entry?.id}`}
          id={session.id}
          entry={entry}
          setting={setting}
          opening={entry ? plainOpening : opening}
          onStorageOpen={showStorage}
        />
      )}
    </EntryScreen>
  )
}

interface FormProps {
  id: string
  /** Of a session that is saved, which the form corrects. */
  entry: Tracking | undefined
  setting: VolumeSetting
  opening: Opening
  onStorageOpen: () => void
}

function SessionForm({ id, entry, setting, opening, onStorageOpen }: FormProps) {
  const draft = usePumpingDraft(setting.unit, { id, saved: entry && dataOfEntry(entry) })
  const [problem, setProblem] = useState<string>()
  useFillOnOpening(opening, draft, setting.unit)
  return (
    // Changes nothing but `usedAt`: whoever has gone into a field is about to type, so the form has to stay.
    <View onFocus={() => draft.change({})} style={styles.form}>
      <PumpingFields
        draft={draft}
        setting={setting}
        storageProblem={problem}
        onStorageProblem={setProblem}
        onStorageOpen={onStorageOpen}
        isLocked={false}
        entry={entry}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  form: { gap: 24 },
})
