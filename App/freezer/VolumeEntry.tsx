/*
 * Puts a titled amount control into a frame, passes the volume setting through unchanged and turns
 * `isLocked` into its opposite, `isEditable`.
 */
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { AmountEntry, type UnitMarks, type VolumeSetting } from '#/components/measurement'
import { t } from '#/i18n'

/**
 * Used for the unit 'oz' alone; with any other unit `marks` is undefined and the scale is left to
 * `AmountEntry`.
 */
const wholeOunces: UnitMarks = { multiplicity: 1, range: 5, decimalPlaces: 2 }

interface Props extends VolumeSetting {
  start: number
  onChange: (amount: number) => void
  isLocked?: boolean
}

/** How much a container holds, or how much is taken from it. */
export function VolumeEntry({ isLocked, ...entry }: Props) {
  const title = t('breastfeeding_pump.total_volume')
  return (
    <View style={styles.frame}>
      <AppText font="bold_16">{title}</AppText>
      <AmountEntry
        {...entry}
        label={title}
        marks={entry.unit === 'oz' ? wholeOunces : undefined}
        isEditable={!isLocked}
      />
    </View>
  )
}

const styles = StyleSheet.create({ frame: { gap: 8 } })
