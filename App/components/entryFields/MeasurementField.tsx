import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { AmountEntry, type Measurement, type MeasuringScale } from '#/components/measurement'
import { t } from '#/i18n'

interface Props {
  measurement: Measurement
  /** Missing until the user's unit has been read. */
  scale: MeasuringScale | undefined
  start: number
  onChange: (amount: number) => void
  isLocked: boolean
}

/** A baby's length or weight, by ruler or by number. */
export function MeasurementField({ measurement, scale, isLocked, ...entry }: Props) {
  const heading = t(measurement === 'Height' ? 'baby_growth.title' : 'baby_weight.title')
  return (
    <View style={styles.amount}>
      <AppText role="heading" font="bold_16" align="center">
        {heading}
      </AppText>
      {scale && <AmountEntry {...scale} {...entry} label={heading} isEditable={!isLocked} />}
    </View>
  )
}

const styles = StyleSheet.create({
  /** Nothing below it jumps when the unit is known and the ruler appears. */
  amount: { minHeight: 230, paddingTop: 8 },
})
