import { useRef, useState } from 'react'
import { useStore } from 'react-redux'

import { useScreenSignal } from '#/components/screen'
import { type Pain, saveContraction } from '#/services/entries/saveContraction'
import { type RootState } from '#/state/rootState'
import { type StoppedContraction, TimerActions } from '#/state/timer'

/** The stopped contraction stays in the store, and its question open, until the phone has the entry. */
export function useContractionSave() {
  const store = useStore<RootState>()
  const screen = useScreenSignal()
  const [state, setState] = useState<'idle' | 'saving' | 'failed'>('idle')
  /** The second of two quick touches comes before the question has closed. */
  const submitted = useRef<string>(undefined)

  async function save(contraction: StoppedContraction & Pain): Promise<void> {
    if (submitted.current === contraction.id) return
    submitted.current = contraction.id
    setState('saving')
    try {
      await saveContraction(store, contraction, screen)
      store.dispatch(TimerActions.contractionSaved(contraction.id))
      setState('idle')
    } catch (error) {
      console.warn('A contraction could not be saved', error)
      submitted.current = undefined
      setState('failed')
    }
  }

  return { save, isSaving: state === 'saving', hasFailed: state === 'failed' }
}
