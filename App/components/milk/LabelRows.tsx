/*
 * Builds the two rows of a container's label, each a `ChoiceRow` with a `NumberField` beside it. A
 * row passes all its props to both: the choice uses `chosen` and `onChoose`, the field uses
 * `text`, `onType` and `showAs`, and `isLocked` reaches the two alike. Neither row keeps state, so
 * the caller must store what the callbacks report.
 */
import { StyleSheet } from 'react-native'

import { isCramped } from '#/components/fontScale'
import { CustomTextInput } from '#/components/input'
import { ChoiceRow } from '#/components/selectors'
import { t } from '#/i18n'
import { ContainerType, Location } from '#/services/milk'

interface Props {
  /**
   * A `ContainerType` code in `ContainerRow`, a `Location` code in `LocationRow`.
   */
  chosen: number
  onChoose: (code: number) => void
  text: string
  onType: (text: string) => void
  /** What the field makes of the typed text. */
  showAs?: (typed: string) => string
  isLocked?: boolean
}

/**
 * A function and not a constant, so that the labels are translated at each call and not once when
 * the module loads.
 */
export const containerOptions = () => [
  { value: ContainerType.bottle, label: t('bottle_tracking.bottle') },
  { value: ContainerType.bag, label: t('bottle_tracking.bag') },
]

/** Bottle or bag, and its number. */
export function ContainerRow(props: Props) {
  return (
    <ChoiceRow {...props} options={containerOptions()}>
      <NumberField {...props} name={t('breastfeeding_pump.number')} />
    </ChoiceRow>
  )
}

/** Fridge or freezer, and the tray. */
export function LocationRow(props: Props) {
  const options = [
    { value: Location.fridge, label: t('bottle_tracking.fridge') },
    { value: Location.freezer, label: t('bottle_tracking.freezer') },
  ]
  return (
    <ChoiceRow {...props} options={options}>
      <NumberField {...props} name={t('breastfeeding_pump.tray')} />
    </ChoiceRow>
  )
}

/**
 * `name` is both placeholder and accessible label, so the field keeps its name for a screen reader
 * after the placeholder has given way to a number.
 */
function NumberField({ name, text, onType, showAs, isLocked }: Props & { name: string }) {
  return (
    <CustomTextInput
      value={text}
      onChangeText={(_, typed) => onType(typed)}
      showAs={showAs}
      placeholder={name}
      aria-label={name}
      keyboardType="number-pad"
      returnKeyType="done"
      maxLength={4}
      ableToOpen={isLocked}
      style={[styles.field, isCramped() && styles.ownLine]}
      textStyles={styles.text}
    />
  )
}

/**
 * `ownLine` replaces the basis of 84 with the full width, which forces the field onto a line below
 * the options when `isCramped()` holds.
 */
const styles = StyleSheet.create({
  field: { flexGrow: 1, flexBasis: 84 },
  ownLine: { flexBasis: '100%' },
  text: { borderRadius: 12, textAlign: 'center' },
})
