import { useState } from 'react'
import { useStore } from 'react-redux'

import { SiriBabySelectionModal } from '#/components/babyChoice'
import { returnToTab, useSaveByItself } from '#/components/entry'
import { useVolumeUnit } from '#/components/measurement'
import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { type RootState } from '#/state/rootState'

import { useLastEndingSide } from '../form/useLastEndingSide'
import { SessionScreen } from '../stopwatch/SessionScreen'
import { useOutsideCommands } from '../stopwatch/useOutsideCommands'

import { clearStoreAfterApiCall } from './clearForm'
import { CustomPumpingTimer } from './CustomPumpingTimer'
import { LinkedPump } from './linked/LinkedPump'
import { useLink } from './linked/useLink'
import { usePumpBaby } from './linked/usePumpBaby'
import { PumpingFields } from './PumpingFields'
import { SaveDialogs } from './SaveDialogs'
import { useFormScroll } from './useFormScroll'
import { type Opening, useFillOnOpening, useStartOnOpening } from './useOpening'
import { usePumpingDraft } from './usePumpingDraft'
import { usePumpingSave } from './usePumpingSave'

const plainOpening: Opening = {}

function getHeaderTitle({ pumpName }: Opening, link: ReturnType<typeof useLink>): string {
  if (link.isLinked) return pumpName || link.title || t('tracking.pumping')
  return pumpName === 'Strideo' ? 'Strideo Hands-free' : t('tracking.pumping')
}

/**
 * Records a pumping session. The stopwatch times it and Save saves it; or a linked pump times it, and
 * the pump link saves it with what was entered here.
 */
export function BreastFeedingPumpingScreen() {
  const { params: opening = plainOpening } = useAppRoute<'BreastFeedingPumpingScreen'>()
  const store = useStore<RootState>()
  const navigation = useAppNavigation()
  const { scroller, showVolume, showStorage } = useFormScroll()
  const [isChoosingBaby, setChoosingBaby] = useState(opening.isSiriNameReturned === false)
  const setting = useVolumeUnit()
  const draft = usePumpingDraft(setting?.unit ?? 'ml')
  const link = useLink(opening.isFrom === 'bluetooth', () => clearStoreAfterApiCall(store))
  const { isLinked } = link

  function leave() {
    // The pump link gets the choices that were shown, also where none was touched.
    if (isLinked && setting) draft.change({})
    if (opening.saveToVirtualStorage) navigation.goBack()
    else void returnToTab()
  }
  const saving = usePumpingSave(draft, opening, { leave, showVolume, showStorage })
  const pumpBaby = usePumpBaby(saving.session.baby)
  const session = isLinked
    ? { ...saving.session, start: link.start, baby: pumpBaby }
    : saving.session
  const lastEndingSide = useLastEndingSide(GlobalConstants.TRACKING_TYPE_PUMPING, session.baby)

  const isSpokenStop = opening.callTrackingApiOnPumpingStop === true && !isLinked
  useStartOnOpening(opening, isLinked)
  useFillOnOpening(opening, draft, setting?.unit)
  useOutsideCommands('pumping', { onStop: saving.saveAsItIs, isSpokenStop, isOff: isLinked })
  useSaveByItself(isSpokenStop && !isChoosingBaby && setting !== undefined, saving.save)

  return (
    <SessionScreen
      name="pumping_tracking_screen"
      title={getHeaderTitle(opening, link)}
      lastTrackingData={lastEndingSide}
      session={session}
      onSave={saving.save}
      onLeave={leave}
      isSavedElsewhere={isLinked}
      scrollRef={scroller}
    >
      {isLinked ? <LinkedPump /> : <CustomPumpingTimer isLocked={session.isSaving} />}
      {setting && (
        <PumpingFields
          key={`${draft.edition} ${setting.unit}`}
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
