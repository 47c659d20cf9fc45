/** Choosing, taking, keeping and sharing pictures. The user never cancels. */
import { constants, expoModule, granted, type Play, turboModule } from './played'

/** Only its first bytes are those of a JPEG file, which is all that the server looks at. */
export const jpeg = (content: string) =>
  Buffer.concat([Buffer.of(0xff, 0xd8, 0xff), Buffer.from(content)])

export const shrunkPhoto = jpeg('the photo, made smaller')

export const pictures: Play = ({ disk, camera }) => {
  // Each name has one place in the cache, so a second picture of the same name overwrites the
  // first and gets the same uri.
  function inCache(name: string, content: Uint8Array) {
    disk.write(disk.cache + name, content)
    return { uri: disk.cache + name }
  }

  // The outer call only fixes the name. The file is written when the app calls the inner function,
  // not when the modules are installed.
  const picks = (name: string) => async () => ({
    canceled: false,
    assets: [{ ...inCache(name, jpeg('the photo')), width: 4000, height: 3000 }],
  })

  class Asset {
    static async create(uri: string) {
      // The content isn't needed, but an error in reading it rejects the promise, and no asset is
      // made.
      disk.read(uri)
      return new Asset()
    }
  }

  return [
    expoModule('expo-image-picker', 'ExponentImagePicker', {
      getCameraPermissionsAsync: granted,
      getMediaLibraryPermissionsAsync: granted,
      launchImageLibraryAsync: picks('chosen.jpg'),
      // The picture is written only after `camera.open()` has resolved. If that rejects, no file
      // appears.
      launchCameraAsync: () => camera.open().then(picks('taken.jpg')),
    }),
    expoModule('expo-image-manipulator', 'ExpoImageManipulator', {
      manipulate(uri: string) {
        // Shared by the functions below: `resize` swaps it, whatever size is asked for, and
        // `saveAsync` writes what it holds at that moment. Without `resize` the original bytes are
        // saved.
        let content: Uint8Array = disk.read(uri)
        return {
          resize: () => void (content = shrunkPhoto),
          renderAsync: async () => ({
            width: 4000,
            height: 3000,
            saveAsync: async () => inCache('saved.jpg', content),
          }),
        }
      },
    }),
    expoModule('expo-media-library', 'ExpoMediaLibraryNext', {
      Album: class {},
      Asset,
      Query: class {},
      requestPermissionsAsync: granted,
    }),
    turboModule('react-native-view-shot', 'RNViewShot', { captureRef: async () => btoa('a view') }),
    turboModule('react-native-share', 'RNShare', {
      ...constants({}),
      isBase64File: async () => false,
      async open({ urls }: { urls: string[] }) {
        // Every file must be readable and lie in the cache. The first that doesn't rejects the
        // whole call.
        for (const uri of urls) {
          disk.read(uri)
          if (!uri.startsWith(disk.cache)) throw new Error(`No other app may read ${uri}`)
        }
        return { success: true }
      },
    }),
  ]
}
