/*
 * Draws one toast and ends it when its time is up or when it is pressed. Both ways go through
 * `toast.hide`, which does nothing once another toast is current, so a late call can't take away
 * the successor.
 */
import { useEffect } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import Animated, { FadeInUp, FadeOutUp } from 'react-native-reanimated'

import { AlertText } from '#/components/AlertText'
import { Colors } from '#/shell/theme'

import { type Toast } from './ToastMessage'

const duration = 3500

export function ToastView({ toast }: { toast: Toast }) {
  // `ToastHost` keys the view by the toast's id, so each toast mounts anew and starts with the
  // full 3500 ms.
  useEffect(() => {
    const timer = setTimeout(toast.hide, duration)
    // Drops the timer of a toast that was pressed or replaced early.
    return () => clearTimeout(timer)
  }, [toast])
  return (
    <Animated.View entering={FadeInUp.duration(200)} exiting={FadeOutUp} style={styles.place}>
      <Pressable onPress={toast.hide} style={[styles.toast, toast.styles?.container]}>
        <AlertText font="regular_12" align="center" style={[styles.text, toast.styles?.text]}>
          {toast.message}
        </AlertText>
      </Pressable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  /** One that leaves and the next that comes lie over each other. */
  place: { position: 'absolute', end: 0, maxWidth: '100%' },
  toast: {
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 24,
    backgroundColor: Colors.rgb_00b1eb,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.2)',
  },
  text: { color: Colors.white },
})
