/** What the picker does on phones and in the browser alike. */
import {
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
} from 'expo-image-picker'

import { keepPicture } from './keepPicture'
import { shrink } from './shrink'
import { type PhotoOptions, type PhotoPicker } from './types'

const onePhoto: ImagePickerOptions = { mediaTypes: ['images'], quality: 1 }

async function take({ assets }: ImagePickerResult, options: PhotoOptions) {
  const [photo] = assets ?? []
  return photo && keepPicture(await shrink(photo, options))
}

/** `addToLibrary` is given each new photo as the camera made it. */
export function createPhotoPicker(
  addToLibrary: (address: string) => void,
): Omit<PhotoPicker, 'takeInterrupted'> {
  return {
    async takePhoto(options) {
      const result = await launchCameraAsync(onePhoto)
      for (const { uri } of result.assets ?? []) addToLibrary(uri)
      return take(result, options)
    },
    choosePhoto: async (options) => take(await launchImageLibraryAsync(onePhoto), options),
  }
}
