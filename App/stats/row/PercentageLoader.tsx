/*
 * Draws a small panel over a list: a title, the percentage as text and a bar filled to the same
 * share. It holds no state, so the parent decides when it is mounted and passes a new `progress`
 * for each step.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Metrics, verticalScale } from '#/shell/theme'

/**
 * Used twice, as the visible heading and as the name that screen readers give the progress bar.
 */
const title = 'Deleting...'

/** Floats over the list while several entries are deleted. `progress` runs from 0 to 100. */
export function PercentageLoader({ progress }: { progress: number }) {
  const { raised, line, accent } = useAppearance()
  // One number feeds the text, the bar and `aria-valuenow`: 40 reads "40%" and fills two fifths of
  // the track. It is shown as given, without rounding.
  return (
    <View
      accessible
      role="progressbar"
      aria-label={title}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={progress}
      style={[styles.box, { backgroundColor: raised, borderColor: line }]}
    >
      <View style={styles.texts}>
        <AppText font="bold_14">{title}</AppText>
        <AppText font="bold_14">{`${progress}%`}</AppText>
      </View>
      <View style={[styles.track, { backgroundColor: line }]}>
        <View style={[styles.done, { width: `${progress}%`, backgroundColor: accent }]} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    bottom: verticalScale(20),
    start: Metrics.moderateScale._15,
    // Clear of the button that floats over the tabs, also on a narrow phone.
    end: 92,
    minHeight: Metrics.verticalScale._50,
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: Metrics.moderateScale._15,
    paddingVertical: 10,
    borderRadius: 10,
    borderWidth: StyleSheet.hairlineWidth,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.2)',
  },
  texts: { flexDirection: 'row', justifyContent: 'space-between' },
  track: { height: 4, borderRadius: 2, overflow: 'hidden' },
  done: { height: 4 },
})
