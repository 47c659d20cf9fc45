import { type Store } from '@reduxjs/toolkit'
import { useStore } from 'react-redux'

import { useScreenSignal } from '#/components/screen'
import { useOneAtATime } from '#/components/useOneAtATime'
import { crashReports } from '#/platform/crashReports'
import { type RootState } from '#/state/rootState'

/** Runs one change of the stock at a time. `run` resolves to nothing while another is under way. */
export function useMilkChange() {
  const store = useStore<RootState>()
  const screen = useScreenSignal()
  const { run, isBusy } = useOneAtATime()
  return {
    isBusy,
    run: <Result>(change: (store: Store<RootState>, screen: AbortSignal) => Promise<Result>) =>
      run(() =>
        change(store, screen).catch((error: unknown) => {
          crashReports.recordError(error, 'Change of stored milk')
          return { kind: 'failed' } as const
        }),
      ),
  }
}
