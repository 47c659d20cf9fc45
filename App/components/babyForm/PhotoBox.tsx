/*
 * A pressable box that shows a form's photo, or a drawing with a hint while there is none. It
 * neither picks nor stores a photo: `onPress` leaves that to the parent, which passes the result
 * back as `uri`.
 */
import { type ReactNode } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Photo } from '#/components/Photo'
import { Touchable } from '#/components/Touchable'
import { BabyAvatar } from '#/Images/babyPicture'

interface Props {
  /**
   * Undefined and "" both count as no photo.
   */
  uri: string | undefined
  /** Invites the user to choose a photo, below the drawing. */
  hint: string
  /** For screen readers, where the hint isn't enough. */
  label?: string
  /**
   * Takes the place of the baby drawing; null and undefined leave the default.
   */
  drawing?: ReactNode
  /**
   * Works with a photo in place too, and is called without the press event.
   */
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** The place of a form's photo. */
export function PhotoBox({ uri, hint, label = hint, drawing, onPress, style }: Props) {
  const { inset } = useAppearance()
  return (
    <Touchable
      aria-label={label}
      onPress={() => onPress()}
      style={[styles.box, { backgroundColor: inset }, style]}
    >
      {uri ? (
        <Photo source={uri} transition={150} />
      ) : (
        <>
          {drawing ?? <BabyAvatar size={70} />}
          <AppText color="secondaryText" align="center">
            {hint}
          </AppText>
        </>
      )}
    </Touchable>
  )
}

/**
 * `overflow` clips the photo to the rounded corners. `style` comes after these values and can
 * replace them.
 */
const styles = StyleSheet.create({
  box: {
    minHeight: 170,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: 16,
    borderRadius: 14,
    overflow: 'hidden',
  },
})
