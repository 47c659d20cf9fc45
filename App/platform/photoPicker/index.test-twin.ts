/** For unit tests: a user who picks `next`, the address of a photo, or cancels without one. */
import { keepPicture } from './keepPicture'
import { type InterruptedPhoto, type PhotoPicker } from './types'

export type * from './types'

export const photos = {
  next: undefined as string | undefined,
  taken: 0,
  chosen: 0,
  interrupted: undefined as InterruptedPhoto | undefined,
}

const pick = async () => (photos.next === undefined ? undefined : keepPicture(photos.next))

export const photoPicker: PhotoPicker = {
  async takePhoto() {
    photos.taken += 1
    return pick()
  },
  async choosePhoto() {
    photos.chosen += 1
    return pick()
  },
  async takeInterrupted() {
    const { interrupted } = photos
    photos.interrupted = undefined
    return interrupted
  },
}

/** For `photos.next`. Its content is the text "a photo". */
export const samplePhoto = `data:image/jpeg;base64,${btoa('a photo')}`
