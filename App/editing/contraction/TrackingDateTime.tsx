import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { getDateFormat, getTimeFormat, type Moment } from '#/shell/dates'

/** When something happened: the time at the start of the line, the date at its end. */
export function TrackingDateTime({ moment }: { moment: Moment }) {
  const [[time, date], setTexts] = useState(['', ''])
  useEffect(() => {
    void Promise.all([getTimeFormat(false, moment), getDateFormat(moment)]).then(setTexts)
  }, [moment])
  return (
    <View accessible style={styles.row}>
      <AppText font="bold_18">{time}</AppText>
      <AppText font="bold_18">{date}</AppText>
    </View>
  )
}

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
