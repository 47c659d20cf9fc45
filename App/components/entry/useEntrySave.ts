import { useState } from 'react'
import { useStore } from 'react-redux'

import { type EntryBaby, useEntryBaby } from '#/components/babyChoice'
import { isBabyGone } from '#/services/entries/isBabyGone'
import { type EntryValues, saveEntry, type SaveOptions } from '#/services/entries/saveEntry'
import { uuidV4 } from '#/shell/values'
import { type RootState } from '#/state/rootState'

import { returnToTab } from './returnToTab'
import { useBabyQuestion } from './useBabyQuestion'
import { notSaved, type Problem, useSaving } from './useSaving'

interface Options {
  /** Whom the entry is about, if not the baby that was selected when the screen opened. */
  baby?: EntryBaby
  trackingMode?: SaveOptions['trackingMode']
  /** Where a saved entry leads, if not back to the tab. */
  leave?: () => unknown
  /** When the short notice shows: for every saved entry, or only for one that the server has. */
  notice?: 'always' | 'ifAccepted' | 'never'
}

/** For an entry that outlives its screen, as that of a stopwatch does. */
interface Keeper {
  id?: string
  /** Called once the phone has the entry, also when the screen has closed by then. */
  onStored?: () => void
}

/**
 * How every screen saves a new entry, with a network or without:
 *
 *     const { save, isSaving, problem, dismissProblem } = useEntrySave()
 *     void save({ trackingType, trackAt: time, remark: note, picture, batchType })
 *
 * If the baby has been deleted meanwhile, `babyQuestion` asks whom the entry is about, and the save goes on
 * with the answer.
 */
export function useEntrySave(options: Options = {}) {
  const openedFor = useEntryBaby()
  const { baby = openedFor, trackingMode = 'manual', leave = returnToTab, notice } = options
  const store = useStore<RootState>()
  /** However often it is sent, it stays the same entry. */
  const [ownId] = useState(() => uuidV4())
  const saving = useSaving({ saved: 'tracking.tracking_toaster_text', leave, notice })
  const { babyQuestion, askForBaby } = useBabyQuestion(baby)

  async function saveOrAsk(values: EntryValues, how: SaveOptions): Promise<Problem> {
    const problem = await saveEntry(store, values, how)
    const { babyId } = values
    if (!problem || !babyId || !(await isBabyGone(store, babyId, how.screen))) return problem
    const answer = await askForBaby()
    return answer ? saveOrAsk({ ...values, babyId: answer }, how) : notSaved
  }

  function save(values: EntryValues, { id = ownId, onStored }: Keeper = {}) {
    const whole = { ...values, babyId: values.babyId ?? baby.babyId }
    return saving.run((screen) => saveOrAsk(whole, { id, trackingMode, ...screen }), onStored)
  }

  return { ...saving, save, isSaving: saving.isSaving && !babyQuestion, baby, babyQuestion }
}
