import { useEffect, useRef, useState } from 'react'
import { useNavigation } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { useScreenSignal } from '#/components/entry'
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
  const navigation = useNavigation()
  const [isBusy, setBusy] = useState(false)
  const signal = useScreenSignal()
  /** The second of two quick touches comes before the button is disabled. */
  const running = useRef<Promise<void>>(undefined)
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
      if (running.current) return
      setBusy(true)
      running.current = work()
        .catch((error: unknown) => {
          crashReports.recordError(error, 'Family')
          onError()
        })
        .then(() => {
          running.current = undefined
          setBusy(false)
        })
    },

    /** The user may have gone elsewhere in the meantime. */
    close(): void {
      if (!signal.aborted && navigation.isFocused()) navigation.goBack()
    },

    /** The picker's file is removed when the visit and its work are over. */
    own: ({ path }: PickedPicture) => void pickedFiles.add(path),
  }
}

export type Visit = ReturnType<typeof useVisit>
