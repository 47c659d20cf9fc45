/*
 * Draws a progress bar that shows the time passed, not any real progress: it knows nothing of the
 * work beside it. The caller must give it the same duration as that work and take it away at the
 * end.
 */
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'

import { FittedText } from '#/components/fittedText'
import { fontScaleCap } from '#/components/fontScale'
import { Colors } from '#/shell/theme'

const filling = { from: { width: '1%' }, to: { width: '100%' } } as const

/** Fills in `duration` milliseconds from when it first shows. The system moves it, so nothing is drawn again. */
export function TimedBar({ label, duration }: { label: string; duration: number }) {
  return (
    <View accessible role="progressbar" aria-label={label} style={styles.bar}>
      <Animated.View
        style={[
          styles.fill,
          {
            animationName: filling,
            animationDuration: duration,
            animationTimingFunction: 'linear',
          },
        ]}
      />
      <FittedText font="bold_16" color="onAccent" maxFontSizeMultiplier={fontScaleCap.button}>
        {label.toUpperCase()}
      </FittedText>
    </View>
  )
}

/**
 * The fill is as wide as the bar by itself, so it stays full when the animation ends and its
 * widths no longer apply. It is drawn before the label and thus lies under it.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: 'rgba(245, 245, 245, 0.9)',
  },
  fill: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    start: 0,
    width: '100%',
    backgroundColor: Colors.rgb_fecd00,
  },
})
