import { Asset } from 'expo-asset'
import { File } from 'expo-file-system'

import { type PackagedFiles } from './types'

export const packagedFiles: PackagedFiles = {
  async readAsBase64(file) {
    // On Android this copies it out of the app's package, where it has no path.
    const { localUri, uri } = await Asset.fromModule(file).downloadAsync()
    return new File(localUri ?? uri).base64()
  },
}
