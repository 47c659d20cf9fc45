import { useState } from 'react'

import { addressOfPicture } from '#/components/trackingPicture'
import { useEntered } from '#/components/useEntered'
import { useLoaded } from '#/components/useLoaded'
import { type PickedPicture } from '#/platform/photoPicker'
import { sendRequest } from '#/services/requests'
import { uuidV4 } from '#/shell/values'
import { UserActions } from '#/state/user'

import { type Visit } from '../useVisit'

/** Where a view finds the caregiver's picture of this id. */
export function useAvatarAddress(id: string): string | undefined {
  return useLoaded(id, async () => (id ? addressOfPicture(id, 'caregiver') : undefined)).value
}

interface Options {
  /** The picture that the caregiver has so far, "" for none. Left out for a new caregiver. */
  storedId?: string
  onFailure: () => void
}

/** The picture of a caregiver's form. One that is picked goes to the server at once, under a new id. */
export function useAvatar(visit: Visit, { storedId, onFailure }: Options) {
  const [saved, setSaved] = useEntered<{ id: string; unsentPhoto?: PickedPicture }>({
    id: storedId ?? '',
  })
  const [picked, setPicked] = useState<PickedPicture>()
  const stored = useAvatarAddress(picked ? '' : saved.id)

  async function upload(photo: PickedPicture) {
    const { dispatch, getState } = visit.store
    const id = uuidV4()
    if (!getState().app.isInternetAvailable) return setSaved({ id, unsentPhoto: photo })
    const send = storedId === undefined ? UserActions.uploadCaregiver : UserActions.updateCaregiver
    const { kind } = await sendRequest(dispatch, send(id, photo))
    if (kind === 'success') setSaved({ id })
    else onFailure()
  }

  return {
    ...saved,
    uri: picked?.uri ?? stored,
    isShown: picked !== undefined || saved.id !== '',
    pick(photo: PickedPicture) {
      visit.own(photo)
      setPicked(photo)
      visit.run(() => upload(photo))
    },
    remove() {
      setPicked(undefined)
      setSaved({ id: '' })
    },
  }
}
