/*
 * Draws the screen of a pumping session that the user times by hand, and joins the hooks behind
 * it. What is entered lives in the draft; `usePumpingSave` takes that draft together with the
 * opening, the way back and the two scroll functions, and gives back the session that the screen,
 * the timer and the fields are drawn from. The opening can also start the session, fill the fields
 * or, for a spoken stop, save without a press.
 */
import { useState } from 'react'

import { SiriBabySelectionModal } from '#/components/babyChoice'
import { useSaveByItself } from '#/components/entry'
import { useVolumeUnit } from '#/components/measurement'
import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'

import { useLastEndingSide } from '../form/useLastEndingSide'
import { SessionScreen } from '../stopwatch/SessionScreen'
import { useOutsideCommands } from '../stopwatch/useOutsideCommands'

import { CustomPumpingTimer } from './CustomPumpingTimer'
import { PumpingFields } from './PumpingFields'
import { SaveDialogs } from './SaveDialogs'
import { useFormScroll } from './useFormScroll'
import { type Opening, useFillOnOpening, useStartOnOpening, useWayBack } from './useOpening'
import { usePumpingDraft } from './usePumpingDraft'
import { usePumpingSave } from './usePumpingSave'

/** The stopwatch times the session, and Save saves it. */
export function HandTimedSession({ opening }: { opening: Opening }) {
  const { scroller, showVolume, showStorage } = useFormScroll()
  // Only an explicit `false` opens the choice of a baby; an opening that leaves the flag out does
  // not.
  const [isChoosingBaby, setChoosingBaby] = useState(opening.isSiriNameReturned === false)
  const setting = useVolumeUnit()
  // 'ml' only bridges the time in which the setting is undefined, and no amount fields are drawn
  // until it is there.
  const draft = usePumpingDraft(setting?.unit ?? 'ml')
  const leave = useWayBack(opening)
  const saving = usePumpingSave(draft, opening, { leave, showVolume, showStorage })
  const { session } = saving
  const lastEndingSide = useLastEndingSide(GlobalConstants.TRACKING_TYPE_PUMPING, session.baby)

  const isSpokenStop = opening.callTrackingApiOnPumpingStop === true
  useStartOnOpening(opening)
  useFillOnOpening(opening, draft, setting?.unit)
  useOutsideCommands('pumping', { onStop: saving.saveAsItIs, isSpokenStop })
  useSaveByItself(isSpokenStop && !isChoosingBaby && setting !== undefined, saving.save)

  // `draft.edition` is the key of the fields because they copy the note and the ruler's start into
  // state of their own when they mount. A new edition mounts them afresh, which is how values set
  // from outside come to be seen.
  return (
    <SessionScreen
      name="pumping_tracking_screen"
      title={opening.pumpName === 'Strideo' ? 'Strideo Hands-free' : t('tracking.pumping')}
      lastTrackingData={lastEndingSide}
      session={session}
      onSave={saving.save}
      onLeave={leave}
      scrollRef={scroller}
    >
      <CustomPumpingTimer isLocked={session.isSaving} />
      {setting && (
        <PumpingFields
          key={draft.edition}
          draft={draft}
          setting={setting}
          storageProblem={saving.storageProblem}
          onStorageProblem={saving.setStorageProblem}
          onStorageOpen={showStorage}
          isLocked={session.isSaving}
        />
      )}
      <SaveDialogs saving={saving} />
      {isChoosingBaby && (
        <SiriBabySelectionModal baby={session.baby} onClose={() => setChoosingBaby(false)} />
      )}
    </SessionScreen>
  )
}
