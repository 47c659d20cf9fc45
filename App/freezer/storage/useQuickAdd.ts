/*
 * Keeps the draft of a new container and takes it from the open dialog to the stored milk. Saving
 * checks the draft, closes the dialog and sends the container. A refusal or failure brings the
 * dialog back with the reason, and acceptance prepares the next draft and tells the caller.
 */
import { useState } from 'react'

import { type VolumeSetting } from '#/components/measurement'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import {
  closeCongratulation,
  type ContainerLabel,
  emptyLabel,
  isCongratulationDue,
  isNumberTaken,
  labelProblem,
  newContainer,
} from '#/services/milk'
import { uuidV4 } from '#/shell/values'

import { addMilk } from '../changes/milkChanges'
import { reasonOf } from '../changes/reasonOf'
import { useMilkChange } from '../changes/useMilkChange'
import { logInteraction } from '../logInteraction'

/** What the dialog holds. It outlives the dialog, which comes back with it after a refusal. */
interface Draft {
  /**
   * Stays the same when the dialog reopens, so another try sends the same container and not a
   * second one.
   */
  id: string
  label: ContainerLabel
  amount: number
  /** In which the amount was entered. */
  volume?: VolumeSetting
  time: number
  /** The text of the red line. */
  problem?: string
}

/**
 * `milk` is spread last and so replaces the zero amount: with an amount of 120 the new draft
 * starts at 120, under a fresh id.
 */
const newDraft = (label: ContainerLabel, milk?: Pick<Draft, 'amount' | 'volume'>): Draft => ({
  id: uuidV4(),
  label,
  amount: 0,
  time: now(),
  ...milk,
})

/**
 * The first problem found wins. The number is looked up last, as that is the one check that has to
 * wait.
 */
async function problemOf({ id, label, amount, time }: Draft): Promise<string | undefined> {
  const missing = labelProblem(label, amount)
  if (missing) return t(missing)
  if (time > now()) return t('calendar.timer_alert')
  return (await isNumberTaken(label, id)) ? t('freezer_popup.title') : undefined
}

/** Adds a container without a pumping session. `onAccepted` is called when the server has it. */
export function useQuickAdd(onAccepted: () => void) {
  const { run, isBusy } = useMilkChange()
  const [draft, setDraft] = useState(() => newDraft(emptyLabel))
  const [isOpen, setOpen] = useState(false)
  const [isCongratulating, setCongratulating] = useState(false)
  const { id, label, amount, volume, time } = draft

  // Merges into the latest draft, so that several changes before the next render all survive.
  const change = (changes: Partial<Draft>) => setDraft((last) => ({ ...last, ...changes }))

  function open() {
    // Cuts the time down to the full minute: 10:42:37 becomes 10:42:00, which is never later than
    // now and so passes the check for future times.
    change({ time: new Date(now()).setSeconds(0, 0), problem: undefined })
    setOpen(true)
  }

  function cancel() {
    setOpen(false)
    // The number survives a cancel; the other label details, the amount and the id start afresh.
    setDraft(newDraft({ ...emptyLabel, number: label.number }))
  }

  // Doesn't go through `open`, which would reset the time and wipe the problem.
  function reopen(problem: string) {
    change({ problem })
    setOpen(true)
  }

  async function finish() {
    // The next container keeps the label apart from number and tray, which are cleared, and starts
    // with no milk.
    setDraft(newDraft({ ...label, number: '', tray: '' }))
    if (await isCongratulationDue()) {
      setCongratulating(true)
      await closeCongratulation()
    }
    onAccepted()
  }

  async function save(unit: string) {
    const outcome = await run(async (store, screen) => {
      const message = await problemOf(draft)
      if (message) return { kind: 'refused', message } as const
      logInteraction('milk_stored_from_quick_add')
      setOpen(false)
      return addMilk(store, newContainer({ id, label, amount, unit, trackAt: time }), screen)
    })
    // Without an outcome, the draft and the dialog stay as they are.
    if (!outcome) return
    if (outcome.kind === 'refused' || outcome.kind === 'failed') reopen(reasonOf(outcome))
    else if (outcome.kind === 'accepted') await finish()
    else setDraft(newDraft(label, { amount, volume }))
  }

  const closeCongratulationDialog = () => setCongratulating(false)
  return {
    draft,
    change,
    isOpen,
    isSending: isBusy,
    open,
    cancel,
    save,
    isCongratulating,
    closeCongratulationDialog,
  }
}
