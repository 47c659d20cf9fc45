/*
 * Shows a question with two option buttons that act as one radio group. The caller holds the
 * answer: it comes in as `value`, and a press reports the other one through `onChange`.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { isCramped } from '#/components/fontScale'
import { OptionButton } from '#/components/selectors/OptionButton'
import { Colors } from '#/shell/theme'

interface Props {
  title: string
  /** The labels of the answers that mean true and false. */
  yes: string
  no: string
  /** Nothing until it is answered. */
  value: boolean | undefined
  onChange: (value: boolean) => void
  /** For long labels. */
  isStacked?: boolean
}

/** A question with two answers. */
export function Question({ title, yes, no, value, onChange, isStacked }: Props) {
  const { inset } = useAppearance()
  // Only in a row do the buttons share the width equally; stacked, they keep the height that a
  // wrapped label needs.
  const isRow = !isStacked && !isCramped()
  // An undefined `value` equals neither answer, so at first no button is selected and either press
  // counts. Pressing the selected one again reports nothing: an answer can be switched but not
  // withdrawn.
  const option = (answer: boolean, label: string) => (
    <OptionButton
      isSelected={value === answer}
      onPress={() => value !== answer && onChange(answer)}
      buttonContainerStyle={[styles.option, isRow && styles.half]}
      buttonContainerInactiveStyle={{ backgroundColor: inset }}
    >
      <AppText
        font={value === answer ? 'bold_16' : 'regular_16'}
        align="center"
        style={value === answer && styles.chosen}
      >
        {label}
      </AppText>
    </OptionButton>
  )
  return (
    <View style={styles.question}>
      <AppText font="bold_16">{title}</AppText>
      <View role="radiogroup" aria-label={title} style={[styles.options, isRow && styles.row]}>
        {option(true, yes)}
        {option(false, no)}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  question: { gap: 10, marginTop: 8 },
  options: { gap: 10 },
  row: { flexDirection: 'row' },
  option: { minHeight: 48, marginStart: 0, paddingHorizontal: 10, borderRadius: 14 },
  half: { flex: 1 },
  chosen: { color: Colors.white },
})
