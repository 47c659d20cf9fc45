import { Asset, requestPermissionsAsync } from 'expo-media-library'

import { presentSystemView } from '#/platform/systemViews'

import { createPhotoPicker } from './picker'
import { type PhotoPicker } from './types'

export type * from './types'

/** The entry has its picture whether or not the user lets the app add photos to the library. */
async function addToLibrary(address: string): Promise<void> {
  try {
    const { granted } = await requestPermissionsAsync(true, [])
    if (granted) await Asset.create(address)
  } catch (error) {
    console.warn('The photo could not be added to the library', error)
  }
}

const picker = createPhotoPicker((address) => void addToLibrary(address))

export const photoPicker: PhotoPicker = {
  takePhoto: (options) => presentSystemView(() => picker.takePhoto(options)),
  choosePhoto: (options) => presentSystemView(() => picker.choosePhoto(options)),
}
