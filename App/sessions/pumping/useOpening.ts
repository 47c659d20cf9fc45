import { useEffect, useEffectEvent } from 'react'
import { shallowEqual, useStore } from 'react-redux'

import { returnToTab } from '#/components/entry'
import { emptyLabel } from '#/services/milk'
import { type VolumeUnit } from '#/services/milk/amounts'
import { type Routes, type SpokenMilk, useAppNavigation } from '#/shell/navigation'
import { type RootState } from '#/state/rootState'
import { TimerActions } from '#/state/timer'

import { spokenChange } from './pumpingForm'
import { type PumpingDraft } from './usePumpingDraft'

export type Opening = NonNullable<Routes['BreastFeedingPumpingScreen']>

/** It asks for nothing. */
export const plainOpening: Opening = {}

/** Starts an idle stopwatch if the route asks for it. Call it before the hook that takes commands. */
export function useStartOnOpening(opening: Opening): void {
  const store = useStore<RootState>()
  const start = useEffectEvent(() => {
    const { app, timer } = store.getState()
    // The lock screen sends its stop with the same parameters as its start.
    const isStop = app.shortcutData?.type.includes('stop')
    if (!isStop && timer.pumpingState === null) {
      store.dispatch(TimerActions.startStopwatch('pumping'))
    }
  })
  useEffect(() => {
    if (opening.isLeftPress) start()
  }, [opening])
}

/** Spoken milk is about one session. The next one on the pump can begin on the same screen. */
const filledIn = new WeakSet<SpokenMilk>()

/** Fills in what the route brings, once the unit is known: spoken milk, or the wish to store milk. */
export function useFillOnOpening(opening: Opening, draft: PumpingDraft, unit?: VolumeUnit): void {
  const fill = useEffectEvent(({ saveToVirtualStorage, pumpingData }: Opening) => {
    if (saveToVirtualStorage && !draft.read().label) draft.replace({ label: emptyLabel })
    if (!unit || !pumpingData || filledIn.has(pumpingData)) return
    filledIn.add(pumpingData)
    draft.replace(spokenChange(pumpingData, unit))
  })
  const isReady = unit !== undefined
  useEffect(() => {
    if (isReady) fill(opening)
  }, [isReady, opening])

  // Storage fields that were left empty are switched off, or the next session would require them.
  const withdraw = useEffectEvent(() => {
    if (opening.saveToVirtualStorage && shallowEqual(draft.read().label, emptyLabel)) {
      draft.change({ label: undefined })
    }
  })
  useEffect(() => () => withdraw(), [])
}

/** Back to the milk store, if the screen was opened from there. */
export function useWayBack({ saveToVirtualStorage }: Opening): () => void {
  const navigation = useAppNavigation()
  return () => (saveToVirtualStorage ? navigation.goBack() : void returnToTab())
}
