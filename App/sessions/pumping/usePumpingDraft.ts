import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useStore } from 'react-redux'

import { useEntryPicture } from '#/components/entry'
import { type NoPicture } from '#/components/trackingPicture'
import { now } from '#/platform/clock'
import { type PickedPicture } from '#/platform/photoPicker'
import { type VolumeUnit } from '#/services/milk/amounts'
import { HomeActions } from '#/state/home'
import { type PumpingFormData, type PumpSession } from '#/state/home/pumpSessions'
import { type RootState } from '#/state/rootState'

import { dataOf, formOf, type PumpingForm } from './pumpingForm'

export type PumpingDraft = ReturnType<typeof usePumpingDraft>

interface SessionOnPump {
  id: PumpSession['id']
  /** What its entry says, once it is saved. */
  saved: PumpingFormData | undefined
}

/**
 * The form of the session that is timed by hand, or of one `onPump`. It lives in the store: it outlasts the
 * screen and the app, and the pump link finds it there. This hook doesn't follow it, so that moving the
 * ruler draws the fields and not the whole screen.
 */
export function usePumpingDraft(unit: VolumeUnit, onPump?: SessionOnPump) {
  const store = useStore<RootState>()
  const enteredIn = ({ home }: RootState) =>
    onPump ? home.pumpSessions.find(({ id }) => id === onPump.id)?.form : home.manualDataFromPumping
  const withSaved = (entered: ReturnType<typeof enteredIn>) =>
    formOf({ ...onPump?.saved, ...entered }, unit)
  const read = () => withSaved(enteredIn(store.getState()))
  const [pictureId] = useState(() => read().pictureId)
  const { picture, choose } = useEntryPicture(pictureId, { isUpdate: onPump?.saved !== undefined })
  /** Rises when the form is replaced from outside its fields, which then begin anew. */
  const [edition, setEdition] = useState(0)
  const isFieldWriting = useRef(false)
  const picked = useRef<unknown>(undefined)

  function replace(changes: Partial<PumpingForm>) {
    const form = { ...enteredIn(store.getState()), ...dataOf(changes, unit) }
    store.dispatch(
      onPump
        ? HomeActions.changePumpSession(onPump.id, { form, usedAt: now() })
        : HomeActions.pumpingManualData(form),
    )
  }

  function change(changes: Partial<PumpingForm>) {
    isFieldWriting.current = true
    replace(changes)
    isFieldWriting.current = false
  }

  function selectedTrackingPic(file: PickedPicture | NoPicture) {
    picked.current = file
    change({ pictureId: '' })
    const chosen = choose(file)
    chosen?.isKept.then(
      () => {
        if (picked.current === file) change({ pictureId: chosen.id })
      },
      // The save tells the user that the picture can't be read.
      () => undefined,
    )
  }

  const beginAnew = useEffectEvent(() => {
    if (onPump) return
    setEdition((before) => before + 1)
    if (read().pictureId) return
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

  return { edition, enteredIn, withSaved, read, change, replace, picture, selectedTrackingPic }
}
