import { useRef, useState } from 'react'
import { type Store } from '@reduxjs/toolkit'
import { useStore } from 'react-redux'

import { useScreenSignal } from '#/components/entry'
import { crashReports } from '#/platform/crashReports'
import { type RootState } from '#/state/rootState'

/** Runs one change of the stock at a time. `run` resolves to nothing while another is under way. */
export function useMilkChange() {
  const store = useStore<RootState>()
  const screen = useScreenSignal()
  const [isBusy, setBusy] = useState(false)
  /** The second of two quick touches comes before the button is disabled. */
  const isRunning = useRef(false)

  async function run<Result>(
    change: (store: Store<RootState>, screen: AbortSignal) => Promise<Result>,
  ) {
    if (isRunning.current) return undefined
    isRunning.current = true
    setBusy(true)
    const result = await change(store, screen).catch((error: unknown) => {
      crashReports.recordError(error, 'Change of stored milk')
      return { kind: 'failed' } as const
    })
    isRunning.current = false
    setBusy(false)
    return result
  }

  return { run, isBusy }
}
