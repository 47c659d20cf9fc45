import { type ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Image, type ImageProps } from 'expo-image'

/** Fills its parent, and is cut to do so unless `contentFit` says otherwise. Screen readers pass it over. */
export function Photo(props: ImageProps) {
  return (
    <Image accessibilityLabel="" contentFit="cover" style={StyleSheet.absoluteFill} {...props} />
  )
}

/** The library keeps copies of what it has shown, in memory and in files of its own. */
export async function forgetPhotos(): Promise<void> {
  await Image.clearMemoryCache()
  await Image.clearDiskCache()
}

interface RoundPhotoProps {
  uri: string | undefined
  size: number
  /** Shows until the photo has loaded, and where there is none. */
  drawing: ReactNode
  style?: StyleProp<ViewStyle>
}

/** The picture of a person. */
export function RoundPhoto({ uri, size, drawing, style }: RoundPhotoProps) {
  return (
    <View style={[styles.round, { width: size, height: size, borderRadius: size / 2 }, style]}>
      {drawing}
      {uri !== undefined && <Photo source={uri} />}
    </View>
  )
}

const styles = StyleSheet.create({ round: { overflow: 'hidden' } })
