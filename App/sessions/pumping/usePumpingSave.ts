/*
 * Leads from the Save button to a stored entry. A run pauses the timer, then checks the label, the
 * volume and the container number; each check can end the run with a dialog or a scroll, and the
 * user has to start another. Only then does the session save, with an entry and a container built
 * from the form as it was read at the start of the run.
 */
import { useRef, useState } from 'react'
import { useStore } from 'react-redux'

import { asksForVolume } from '#/components/measurement'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { now } from '#/platform/clock'
import {
  closeCongratulation,
  isCongratulationDue,
  isNumberTaken,
  labelProblem,
} from '#/services/milk'
import { useAppNavigation } from '#/shell/navigation'
import { uuidV4 } from '#/shell/values'
import { type RootState } from '#/state/rootState'
import { TimerActions } from '#/state/timer'

import { useSession } from '../stopwatch/useSession'

import { clearStoreAfterApiCall } from './clearForm'
import { reportSave } from './pumpingEvents'
import { containerOf, entryOf, type PumpingForm } from './pumpingForm'
import { type Opening } from './useOpening'
import { type PumpingDraft } from './usePumpingDraft'

interface ScreenActions {
  leave: () => void
  /** These scroll to what has to be entered. */
  showVolume: () => void
  showStorage: () => void
}

export type PumpingSave = ReturnType<typeof usePumpingSave>

/**
 * The container's id stays the same over repeated attempts, until the session ends.
 */
const newVisit = () => ({ containerId: uuidV4(), openedAt: now() })

function trackingModeOf({ isSiriNameReturned, pumpName }: Opening) {
  if (isSiriNameReturned !== undefined) return 'voice'
  return pumpName === 'Strideo' ? 'strideo' : 'manual'
}

/** The way from Save to the entry and its container, with the questions on the way. */
export function usePumpingSave(draft: PumpingDraft, opening: Opening, screen: ScreenActions) {
  const store = useStore<RootState>()
  const navigation = useAppNavigation()
  const [visit, setVisit] = useState(newVisit)
  const [dialog, setDialog] = useState<'volume' | 'numberTaken' | 'congratulation'>()
  const [storageProblem, setStorageProblem] = useState<string>()
  // Kept outside the form, because onEnd clears the form and leave still has to know whether milk
  // was stored.
  const storesMilk = useRef(false)
  // A ref changes at once, where state would wait for the next render and let a quick second tap
  // through.
  const isUnderWay = useRef(false)

  function onGoBack() {
    if (opening.isFrom === 'ble_manual') navigation.popTo('TrackingScreen')
    else screen.leave()
  }

  const session = useSession('pumping', {
    trackingMode: trackingModeOf(opening),
    onEnd() {
      clearStoreAfterApiCall(store)
      // A screen that is covered now stays open, and its next milk must not overwrite this container.
      setVisit(newVisit())
    },
    // With a congratulation due, the screen stays until closeCongratulation goes back.
    async leave() {
      if (storesMilk.current && (await isCongratulationDue())) setDialog('congratulation')
      else onGoBack()
    },
  })

  // Without a label there is no problem to find, so a session whose milk isn't stored passes.
  function handleFreezerValidations({ label, amounts }: PumpingForm): boolean {
    const problem = label && labelProblem(label, amounts.total)
    setStorageProblem(problem && t(problem))
    return !problem
  }

  async function checkAndSave(mayAskForVolume: boolean) {
    store.dispatch(TimerActions.pauseSession('pumping'))
    const form = draft.read()
    // Runs before the volume question, so that a storage problem is already shown if that dialog
    // ends the run.
    const isComplete = handleFreezerValidations(form)
    // Only this question is skipped by saveAsItIs; the label and number checks still apply.
    if (mayAskForVolume && form.amounts.total <= 0 && (await asksForVolume())) {
      return setDialog('volume')
    }
    if (!isComplete) return screen.showStorage()
    if (form.label && (await isNumberTaken(form.label, visit.containerId))) {
      return setDialog('numberTaken')
    }
    await session.save(({ pumpingDuration: seconds }) => {
      // A session of zero seconds yields a message and no entry, and nothing is reported.
      if (seconds === 0) {
        return void systemAlert.show({
          message: t('breastfeeding_pump.duration_zero_validation_error'),
        })
      }
      const isOnline = store.getState().app.isInternetAvailable
      reportSave({ form, seconds, isOnline, isStrideo: opening.pumpName === 'Strideo' })
      storesMilk.current = form.label !== undefined
      const container = containerOf(form, { ...visit, now: now() })
      return { ...entryOf(form, seconds), picture: draft.picture, container }
    })
  }

  async function run(mayAskForVolume: boolean) {
    if (isUnderWay.current || session.isOver()) return
    isUnderWay.current = true
    setDialog(undefined)
    // The lock is released on failure too, or Save would stay dead until the screen is opened
    // again.
    await checkAndSave(mayAskForVolume).finally(() => (isUnderWay.current = false))
  }

  return {
    session,
    save: () => void run(true),
    saveAsItIs: () => void run(false),
    dialog,
    closeDialog: () => setDialog(undefined),
    addAmount() {
      setDialog(undefined)
      screen.showVolume()
    },
    closeCongratulation() {
      setDialog(undefined)
      void closeCongratulation()
      onGoBack()
    },
    storageProblem,
    setStorageProblem,
  }
}
