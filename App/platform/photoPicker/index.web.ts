import { createPhotoPicker } from './picker'
import { type PhotoPicker } from './types'

export type * from './types'

/** A browser takes the photo from the device's files, so it is kept there already. */
export const photoPicker: PhotoPicker = {
  ...createPhotoPicker(() => {}),
  takeInterrupted: async () => undefined,
}
