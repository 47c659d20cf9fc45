import { useEffect, useRef, useState } from 'react'
import { useStore } from 'react-redux'

import { useLeave, useScreenSignal } from '#/components/screen'
import { useOneAtATime } from '#/components/useOneAtATime'
import { crashReports } from '#/platform/crashReports'
import { files } from '#/platform/files'
import { type PickedPicture } from '#/platform/photoPicker'
import { type RootState } from '#/state/rootState'

/**
 * One visit of a form. It does one piece of work at a time, which goes on to its end when the screen
 * closes. `onError` is called if that work breaks.
 */
export function useVisit(onError: () => void) {
  const store = useStore<RootState>()
  const { run, isBusy } = useOneAtATime()
  const close = useLeave()
  const signal = useScreenSignal()
  const running = useRef<Promise<unknown>>(undefined)
  const [pickedFiles] = useState(() => new Set<string>())

  useEffect(() => {
    const cleanUp = async () => {
      await running.current
      await Promise.allSettled([...pickedFiles].map((path) => files.remove(path)))
    }
    return () => void cleanUp()
  }, [pickedFiles])

  return {
    store,
    isBusy,
    /** Aborted when the screen has closed. */
    signal,

    run(work: () => Promise<unknown>): void {
      void run(() => {
        running.current = work().catch((error: unknown) => {
          crashReports.recordError(error, 'Family')
          onError()
        })
        return running.current
      })
    },

    close,

    /** The picker's file is removed when the visit and its work are over. */
    own: ({ path }: PickedPicture) => void pickedFiles.add(path),
  }
}

export type Visit = ReturnType<typeof useVisit>
