import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useStore } from 'react-redux'

import { useEntryPicture } from '#/components/entry'
import { type NoPicture } from '#/components/trackingPicture'
import { type PickedPicture } from '#/platform/photoPicker'
import { type VolumeUnit } from '#/services/milk/amounts'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'

import { dataOf, formOf, type PumpingForm } from './pumpingForm'

export type PumpingDraft = ReturnType<typeof usePumpingDraft>

/**
 * The form lives in the store: it outlasts the screen and the app, and the pump link finds it there.
 * This hook doesn't follow it, so that moving the ruler draws the fields and not the whole screen.
 */
export function usePumpingDraft(unit: VolumeUnit) {
  const store = useStore<RootState>()
  const read = () => formOf(store.getState().home.manualDataFromPumping, unit)
  const [pictureId] = useState(() => read().picture?.id)
  const { picture, choose } = useEntryPicture(pictureId)
  /** Rises when the form is replaced from outside its fields, which then begin anew. */
  const [edition, setEdition] = useState(0)
  const isFieldWriting = useRef(false)
  const picked = useRef<unknown>(undefined)

  function replace(changes: Partial<PumpingForm>) {
    store.dispatch(HomeActions.pumpingManualData(dataOf({ ...read(), ...changes })))
  }

  function change(changes: Partial<PumpingForm>) {
    isFieldWriting.current = true
    replace(changes)
    isFieldWriting.current = false
  }

  function selectedTrackingPic(file: PickedPicture | NoPicture) {
    picked.current = file
    change({ picture: undefined })
    const chosen = choose(file)
    if (!chosen) return
    const { id, isKept } = chosen
    isKept.then(
      ({ uri }) => {
        if (picked.current !== file) return
        change({ picture: { id, file: { uri, type: 'image/jpeg', name: `${id}.jpg` } } })
      },
      // The save tells the user that the picture can't be read.
      () => undefined,
    )
  }

  const beginAnew = useEffectEvent(() => {
    setEdition((before) => before + 1)
    if (read().picture) return
    picked.current = undefined
    choose({})
  })
  useEffect(() => {
    let seen = store.getState().home.manualDataFromPumping
    return store.subscribe(() => {
      const before = seen
      seen = store.getState().home.manualDataFromPumping
      if (seen !== before && !isFieldWriting.current) beginAnew()
    })
  }, [store])

  return { edition, read, change, replace, picture, selectedTrackingPic }
}
