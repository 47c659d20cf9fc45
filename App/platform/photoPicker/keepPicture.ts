/*
 * Copies a picked photo to a randomly named file under documents and describes that copy.
 */
import { files, pathIn } from '#/platform/files'
import { random } from '#/platform/random'

import { type PickedPicture } from './types'

/** Copies a photo into a file of the app's own. */
export async function keepPicture(address: string): Promise<PickedPicture> {
  // Padding keeps two digits per byte (10 becomes "0a"), so names have 32.
  const digits = [...random.bytes(16)].map((byte) => byte.toString(16).padStart(2, '0'))
  const name = `${digits.join('')}.jpg`
  const path = pathIn('documents', 'PickedPictures', name)
  await files.copy(address, path)
  return { uri: files.addressOf(path), type: 'image/jpeg', name, path }
}
