import { type ReactNode } from 'react'
import { KeyboardAvoidingView, Modal, Pressable, StyleSheet, View } from 'react-native'
import { BlurView } from 'expo-blur'

import { useAppearance } from '#/components/appearance'
import { isIos } from '#/platform/os'
import { Colors } from '#/shell/theme'

import { DialogStyles } from './DialogStyles'

interface Props {
  visible?: boolean
  animationType?: 'none' | 'fade'
  /** What it is about, for whoever can't see it. */
  label?: string
  /** The system's way back. Without it only what is shown leads out. */
  onBack?: () => void
  /** A press beside what is shown. */
  onPressBeside?: () => void
  children: ReactNode
}

/**
 * Shows a box in the middle of the screen, above the keyboard, and sets it off from what lies behind:
 * by a blur on iOS, by a layer on Android that lets a little of the screen through.
 */
export function Overlay(props: Props) {
  const { visible, animationType = 'fade', label, onBack, onPressBeside, children } = props
  const { isDark } = useAppearance()
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType={animationType}
      visible={visible}
      onRequestClose={() => onBack?.()}
      aria-label={label}
    >
      <KeyboardAvoidingView behavior="padding" style={[DialogStyles.background, styles.window]}>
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
      </KeyboardAvoidingView>
    </Modal>
  )
}

const styles = StyleSheet.create({
  window: { paddingVertical: 40 },
  dimmed: { backgroundColor: Colors.rgb_000000, opacity: 0.9 },
  dimmedDark: { backgroundColor: Colors.rgb_808080 },
})
