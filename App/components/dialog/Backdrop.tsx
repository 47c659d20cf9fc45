import { type ReactNode } from 'react'
import { KeyboardAvoidingView, Pressable, StyleSheet, View } from 'react-native'
import { BlurView } from 'expo-blur'

import { isIos } from '#/platform/os'
import { Colors } from '#/shell/theme'

import { DialogStyles } from './DialogStyles'

interface Props {
  isDark: boolean
  /** Called for a press beside the box. */
  onPress?: () => void
  children: ReactNode
}

/**
 * Fills a modal window, keeps its box in the middle, above the keyboard, and sets it off from the
 * screen behind: by a blur on iOS, by a layer on Android that lets a little of the screen through.
 */
export function Backdrop({ isDark, onPress, children }: Props) {
  return (
    <KeyboardAvoidingView behavior="padding" style={[DialogStyles.background, styles.window]}>
      {isIos ? (
        <BlurView tint={isDark ? 'light' : 'dark'} style={StyleSheet.absoluteFill} />
      ) : (
        <View style={[StyleSheet.absoluteFill, styles.dimmed, isDark && styles.dimmedDark]} />
      )}
      {onPress && (
        // The system's own way back does the same for whoever can't see this area.
        <Pressable
          aria-hidden
          focusable={false}
          onPress={onPress}
          style={StyleSheet.absoluteFill}
        />
      )}
      {children}
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  window: { paddingVertical: 40 },
  dimmed: { backgroundColor: Colors.rgb_000000, opacity: 0.9 },
  dimmedDark: { backgroundColor: Colors.rgb_808080 },
})
