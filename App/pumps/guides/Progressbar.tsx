/*
 * Draws a progress bar whose filled width and whose value for screen readers are the same
 * percentage.
 */
import { StyleSheet, View } from 'react-native'

import { t } from '#/i18n'
import { Colors } from '#/shell/theme'

/** `progress` goes from 0 to 1. */
export function Progressbar({ progress }: { progress: number }) {
  // It is rounded once for both uses: 0.256 gives 26. Nothing limits it here, so the caller has to
  // keep to the range.
  const percent = Math.round(progress * 100)
  return (
    <View
      role="progressbar"
      aria-label={t('articles.downloading')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={styles.bar}
    >
      <View style={[styles.fill, { width: `${percent}%` }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    width: 150,
    height: 20,
    alignSelf: 'center',
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: Colors.rgb_898d8d,
  },
  fill: { height: '100%', backgroundColor: Colors.rgb_fecd00 },
})
