/*
 * Shows a moment as one line of time and date, which a screen reader takes as one item.
 */
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { useDateText } from '#/components/useDateText'
import { useLoaded } from '#/components/useLoaded'
import { getTimeFormat, type Moment } from '#/shell/dates'

/** When something happened: the time at the start of the line, the date at its end. */
export function TrackingDateTime({ moment }: { moment: Moment }) {
  // The time text is loaded for the given moment, so it may arrive after the first drawing.
  const time = useLoaded(moment, () => getTimeFormat(false, moment)).lastValue
  const date = useDateText(moment)
  return (
    <View accessible style={styles.row}>
      <AppText font="bold_18">{time}</AppText>
      <AppText font="bold_18">{date}</AppText>
    </View>
  )
}

/**
 * The minimum height keeps the line from collapsing while its texts are empty.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 12,
    minHeight: 26,
    paddingHorizontal: 16,
  },
})
