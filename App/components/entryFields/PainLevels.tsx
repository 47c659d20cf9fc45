/*
 * Shows the pain levels as a grid of buttons and hands the caller the number of the pressed one.
 * The same number, given back as `level`, marks the choice when the grid first appears.
 */
import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { CustomOptionGridSelector } from '#/components/selectors'
import { t } from '#/i18n'
import { Colors, Fonts } from '#/shell/theme'

/** A level is its place in this list. */
const levels = ['none', 'very_mild', 'mild', 'medium', 'strong', 'very_strong'] as const

interface Props {
  /** The choice at first. */
  level: number | undefined
  /**
   * Gets 0 for 'none' up to 5 for 'very_strong'.
   */
  onChoose: (level: number) => void
}

export function PainLevels({ level, onChoose }: Props) {
  const { inset, text } = useAppearance()
  // Value and index are the same number here, so `level` can serve as the selected index;
  // reordering `levels` would change what numbers already held by callers mean.
  return (
    <CustomOptionGridSelector
      data={levels.map((name, value) => ({ value, label: t(`stats_contraction.${name}`) }))}
      defaultSelectedIndex={level}
      onChange={({ item }) => onChoose(item.value)}
      buttonContainerStyle={styles.cell}
      buttonContainerActiveStyle={styles.chosen}
      buttonContainerInactiveStyle={{ backgroundColor: inset }}
      buttonTextActiveStyle={Fonts.style.bold_14}
      buttonTextInactiveStyle={[Fonts.style.regular_14, { color: text }]}
    />
  )
}

const styles = StyleSheet.create({
  chosen: { backgroundColor: Colors.rgb_606060 },
  cell: {
    flexGrow: 1,
    minHeight: 60,
    marginVertical: 3,
    marginStart: 3,
    marginEnd: 3,
    borderRadius: 12,
  },
})
