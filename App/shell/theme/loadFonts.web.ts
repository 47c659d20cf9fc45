import { Asset } from 'expo-asset'

import { fontFiles, fontWeights } from './fontFiles'

/**
 * A browser makes a text bolder that asks for more than its typeface has. It has to do so in scripts
 * that the bold cut lacks, but not with the cut itself: so it is told how bold that is.
 */
async function loadFont(family: keyof typeof fontFiles): Promise<void> {
  const { uri } = Asset.fromModule(fontFiles[family])
  const face = new FontFace(family, `url("${uri}")`, { weight: fontWeights[family] })
  document.fonts.add(face)
  await face.load()
}

export async function loadFonts(): Promise<void> {
  await Promise.all([loadFont('FuturaSBLunova-Book'), loadFont('FuturaSBLunova-DemiBold')])
}
