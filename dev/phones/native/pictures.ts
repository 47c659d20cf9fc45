/** The user's photos. She always chooses the same one. */
import { expoModule, granted, type Play, turboModule } from './played'

/** Only its first bytes are those of a JPEG file, which is all that the server looks at. */
const jpeg = (content: string) => Buffer.concat([Buffer.of(0xff, 0xd8, 0xff), Buffer.from(content)])

export const shrunkPhoto = jpeg('the photo, made smaller')

export const pictures: Play = ({ disk }) => {
  function inCache(name: string, content: Uint8Array) {
    disk.write(disk.cache + name, content)
    return { uri: disk.cache + name }
  }

  return [
    expoModule('expo-image-picker', 'ExponentImagePicker', {
      getCameraPermissionsAsync: granted,
      getMediaLibraryPermissionsAsync: granted,
      launchImageLibraryAsync: async () => ({
        canceled: false,
        assets: [{ ...inCache('chosen.jpg', jpeg('the photo')), width: 4000, height: 3000 }],
      }),
    }),
    expoModule('expo-image-manipulator', 'ExpoImageManipulator', {
      manipulate(uri: string) {
        let content: Uint8Array = disk.read(uri)
        return {
          resize: () => void (content = shrunkPhoto),
          renderAsync: async () => ({ saveAsync: async () => inCache('saved.jpg', content) }),
        }
      },
    }),
    expoModule('expo-media-library', 'ExpoMediaLibraryNext', {
      Album: class {},
      Asset: class {},
      Query: class {},
    }),
    turboModule('react-native-view-shot', 'RNViewShot'),
  ]
}
