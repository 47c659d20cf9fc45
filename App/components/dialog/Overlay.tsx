import { Pressable, StyleSheet, View } from 'react-native'
import { BlurView } from 'expo-blur'

import { useAppearance } from '#/components/appearance'
import { AboveKeyboard } from '#/platform/keyboard'
import { isIos } from '#/platform/os'
import { Colors } from '#/shell/theme'

import { DialogLayer, type DialogLayerProps } from './DialogLayer'
import { DialogStyles } from './DialogStyles'

interface Props extends DialogLayerProps {
  /** A press beside what is shown. */
  onPressBeside?: () => void
}

/**
 * Shows a box in the middle of the screen, above the keyboard, and sets it off from what lies behind:
 * by a blur on iOS, by a layer on Android that lets a little of the screen through.
 */
export function Overlay({ onPressBeside, children, ...layer }: Props) {
  const { isDark } = useAppearance()
  return (
    <DialogLayer {...layer}>
      <AboveKeyboard style={[DialogStyles.background, styles.window]}>
        {isIos ? (
          <BlurView tint={isDark ? 'light' : 'dark'} style={StyleSheet.absoluteFill} />
        ) : (
          <View style={[StyleSheet.absoluteFill, styles.dimmed, isDark && styles.dimmedDark]} />
        )}
        {onPressBeside && (
          // The system's own way back does the same for whoever can't see this area.
          <Pressable
            aria-hidden
            focusable={false}
            onPress={onPressBeside}
            style={StyleSheet.absoluteFill}
          />
        )}
        {children}
      </AboveKeyboard>
    </DialogLayer>
  )
}

const styles = StyleSheet.create({
  window: { paddingVertical: 40 },
  dimmed: { backgroundColor: Colors.rgb_000000, opacity: 0.9 },
  dimmedDark: { backgroundColor: Colors.rgb_808080 },
})
