/** The photo of a stored baby, and the album entry that a photo from the library also makes. */

import { now } from '#/platform/clock'
import { type PickedPicture } from '#/platform/photoPicker'
import { setBabyPicture } from '#/services/babies/babyPictures'
import { saveEntry } from '#/services/entries/saveEntry'
import { sendRequest } from '#/services/requests'
import { isUnsentBaby } from '#/services/sync/babySwitch'
import { dropPicture, keepPicture } from '#/services/sync/pictures'
import { Constants, GlobalConstants } from '#/shell/constants'
import { uuidV4 } from '#/shell/values'
import { type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'

/** A photo that the server hasn't answered for waits in the outbox, and is the baby's all the same. */
export async function changeBabyPhoto(
  { dispatch }: RootStore,
  babyId: string,
  photo: PickedPicture,
): Promise<'success' | 'refused' | 'unanswered'> {
  if (await isUnsentBaby(babyId)) {
    await keepPicture('baby', babyId, photo)
    await setBabyPicture(babyId, photo.uri)
    return 'success'
  }
  const { kind } = await sendRequest(dispatch, UserActions.uploadBabyPic(babyId, photo))
  await (kind === 'refused'
    ? dropPicture({ of: 'baby', id: babyId })
    : setBabyPicture(babyId, photo.uri))
  return kind
}

export async function deleteBabyPhoto({ dispatch }: RootStore, babyId: string): Promise<boolean> {
  const { kind } = await sendRequest(dispatch, UserActions.deleteBabyImage(babyId))
  if (kind !== 'success') return false
  await dropPicture({ of: 'baby', id: babyId })
  await setBabyPicture(babyId, undefined)
  return true
}

/** It has its ids from the start, so that it stays one entry however often it is saved. */
export interface PictureEntry {
  id: string
  pictureId: string
  photo: PickedPicture
}

/** A later photo of the same visit takes the place of the earlier one in its entry. */
export function pictureEntryOf(photo: PickedPicture, earlier?: PictureEntry): PictureEntry {
  return { id: earlier?.id ?? uuidV4(), pictureId: uuidV4(), photo }
}

export async function savePictureEntry(
  store: RootStore,
  babyId: string,
  { id, pictureId, photo }: PictureEntry,
  screen: AbortSignal,
): Promise<boolean> {
  const problem = await saveEntry(
    store,
    {
      babyId,
      trackingType: GlobalConstants.TRACKING_TYPE_PICTURE,
      trackAt: now(),
      remark: '',
      picture: {
        id: pictureId,
        isKept: keepPicture('entry', pictureId, photo, { isUpdate: true }),
      },
    },
    { id, trackingMode: Constants.TRACKING_MODE_MANUAL, screen },
  )
  return problem === undefined
}
