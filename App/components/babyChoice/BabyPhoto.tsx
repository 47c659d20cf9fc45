import { StyleSheet, View } from 'react-native'
import { Image } from 'expo-image'

import { BabyAvatar } from '#/Images/babyPicture'
import { files } from '#/platform/files'

interface Props {
  /** As the baby's record holds it. */
  imagePath?: string | null
  size: number
}

/** A baby's round photo. A drawing shows until it has loaded, and where there is none. */
export function BabyPhoto({ imagePath, size }: Props) {
  const address = addressOfPhoto(imagePath)
  return (
    <View style={[styles.frame, { width: size, height: size, borderRadius: size / 2 }]}>
      <BabyAvatar size={size} />
      {address !== undefined && (
        <Image
          accessibilityLabel=""
          source={address}
          contentFit="cover"
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  )
}

/** Where a view finds a baby's photo. A record can hold what is no path of this phone. */
export function addressOfPhoto(path: string | null | undefined): string | undefined {
  try {
    return path ? files.addressOf(path) : undefined
  } catch {
    return undefined
  }
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
})
