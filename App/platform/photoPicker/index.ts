import { Asset, requestPermissionsAsync } from 'expo-media-library'

import { createPhotoPicker } from './picker'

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

export const photoPicker = createPhotoPicker((address) => void addToLibrary(address))
