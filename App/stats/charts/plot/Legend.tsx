/*
 * Lists the series of a chart as coloured dots with their names, in a row that wraps where it is
 * too narrow.
 */
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'

export interface LegendEntry {
  /**
   * Also the React key, so it has to differ between the entries of one legend.
   */
  label: string
  color: string
  /**
   * Without it the dot's border is transparent and a bar has no stroke.
   */
  edge?: string
}

/** Screen readers pass over it: each bar names its series. */
export function Legend({ entries }: { entries: readonly LegendEntry[] }) {
  return (
    <View aria-hidden style={styles.legend}>
      {entries.map(({ label, color, edge = 'transparent' }) => (
        <View key={label} style={styles.entry}>
          <View style={[styles.dot, { backgroundColor: color, borderColor: edge }]} />
          <AppText font="regular_12">{label}</AppText>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    columnGap: 10,
    rowGap: 5,
    paddingHorizontal: 5,
    paddingBottom: 2,
  },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  dot: { width: 14, height: 14, borderRadius: 7, borderWidth: 1 },
})
