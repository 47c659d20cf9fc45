import { type ReactNode } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler'
import Animated from 'react-native-reanimated'

import { useAppearance } from '#/components/appearance'
import { FittedText } from '#/components/fittedText'
import { Touchable } from '#/components/Touchable'
import { Colors } from '#/shell/theme'

import { useSwipe } from './useSwipe'

interface Props {
  /** Of the item shown: a row that a long list reuses for another one is closed. */
  id: string
  /** The red button behind the row. Without it the row doesn't slide. */
  action?: {
    title: string
    /** What it acts on, for whoever can't see the row. */
    subject: string
    /** For screen readers, in place of the title and the subject. */
    label?: string
    onPress: () => void
  }
  children: ReactNode
}

const buttonWidth = 75

/**
 * A row that slides aside and uncovers a button at its end. Screen readers and the keyboard reach
 * the button without a swipe, right after the row.
 */
export function SwipeRow({ id, action, children }: Props) {
  const { surface } = useAppearance()
  const { gesture, frontStyle, isOpen, setOpen } = useSwipe(id, buttonWidth, action !== undefined)
  const act = () => {
    setOpen(false)
    action?.onPress()
  }
  return (
    <GestureHandlerRootView style={styles.row}>
      <GestureDetector gesture={gesture} touchAction="pan-y">
        <Animated.View style={[styles.front, { backgroundColor: surface }, frontStyle]}>
          {children}
          {isOpen && (
            <Pressable
              aria-hidden
              tabIndex={-1}
              onPress={() => setOpen(false)}
              style={StyleSheet.absoluteFill}
            />
          )}
        </Animated.View>
      </GestureDetector>
      {action && (
        <Touchable
          aria-label={action.label ?? `${action.title}, ${action.subject}`}
          onPress={act}
          // VoiceOver would otherwise tap the front, which lies over the button.
          onAccessibilityTap={act}
          onFocus={() => setOpen(true)}
          onBlur={() => setOpen(false)}
          style={styles.button}
        >
          <FittedText
            font="bold_12"
            align="center"
            maxFontSizeMultiplier={1.2}
            style={styles.title}
          >
            {action.title}
          </FittedText>
        </Touchable>
      )}
    </GestureHandlerRootView>
  )
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  front: { zIndex: 1 },
  button: {
    position: 'absolute',
    // No red shows at the edges of a closed row whose size is no whole number of pixels.
    top: StyleSheet.hairlineWidth,
    bottom: StyleSheet.hairlineWidth,
    end: StyleSheet.hairlineWidth,
    width: buttonWidth,
    justifyContent: 'center',
    backgroundColor: Colors.rgb_e80202,
  },
  title: { color: Colors.white },
})
