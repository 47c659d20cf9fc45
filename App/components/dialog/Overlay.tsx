import { use } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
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
  const { isDark, pick } = useAppearance()
  const { top = 0, bottom = 0 } = use(SafeAreaInsetsContext) ?? {}
  const clearOfBars = { paddingTop: Math.max(top, margin), paddingBottom: Math.max(bottom, margin) }
  const backgroundColor = pick(Colors.rgb_000000, Colors.rgb_808080)
  return (
    <DialogLayer {...layer}>
      <AboveKeyboard style={styles.window}>
        {isIos ? (
          <BlurView tint={isDark ? 'light' : 'dark'} style={StyleSheet.absoluteFill} />
        ) : (
          <View style={[styles.dimmed, { backgroundColor }]} />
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
        <View pointerEvents="box-none" style={[DialogStyles.background, clearOfBars]}>
          {children}
        </View>
      </AboveKeyboard>
    </DialogLayer>
  )
}

const margin = 40

const styles = StyleSheet.create({
  window: { flex: 1 },
  dimmed: { ...StyleSheet.absoluteFill, opacity: 0.9 },
})
