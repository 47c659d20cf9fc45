import { Asset, requestPermissionsAsync } from 'expo-media-library'

import { presentSystemView } from '#/platform/systemViews'

import { noting, takeRequest } from './interrupted'
import { keepPicture } from './keepPicture'
import { createPhotoPicker } from './picker'
import { shrink, sizeOf } from './shrink'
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
  takePhoto: (options, asker) =>
    presentSystemView(() => noting({ asker, options }, () => picker.takePhoto(options, asker))),
  choosePhoto: (options) => presentSystemView(() => picker.choosePhoto(options)),
  async takeInterrupted() {
    const request = await takeRequest()
    if (!request) return undefined
    const { address, asker, options } = request
    void addToLibrary(address)
    const photo = { uri: address, ...(await sizeOf(address)) }
    return { asker, photo: await keepPicture(await shrink(photo, options)) }
  },
}
