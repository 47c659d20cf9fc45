/*
 * Draws a name and its value on one tinted row. The row is accessible as a whole, so a screen
 * reader takes both texts as one item.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'

/** Something of an entry that is shown and can't be changed. */
export function FixedValue({ name, value }: { name: string; value: string }) {
  const { inset } = useAppearance()
  return (
    <View accessible style={[styles.row, { backgroundColor: inset }]}>
      <AppText font="bold_16">{name}</AppText>
      <AppText font="regular_22">{value}</AppText>
    </View>
  )
}

/**
 * A value too wide to stand beside its name wraps below it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    padding: 16,
    borderRadius: 16,
  },
})
