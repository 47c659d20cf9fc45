import { createPhotoPicker } from './picker'

export type * from './types'

/** A browser takes the photo from the device's files, so it is kept there already. */
export const photoPicker = createPhotoPicker(() => {})
