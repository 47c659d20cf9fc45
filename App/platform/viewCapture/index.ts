import { type View } from 'react-native'
import { captureRef } from 'react-native-view-shot'

/**
 * What a view shows, as the content of a PNG file. The view needs `collapsable={false}`. Browsers
 * paint a shadow over the whole picture, so it has none.
 */
export async function capturePng(view: View): Promise<Uint8Array> {
  const encoded = await captureRef(view, { format: 'png', quality: 0.9, result: 'base64' })
  return Uint8Array.from(atob(encoded), (letter) => letter.charCodeAt(0))
}
