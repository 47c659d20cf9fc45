/*
 * Draws one button for each entry of `periods`, in that order, and marks the one that equals
 * `selected`. It keeps no state: a press only hands the period to `onPress`, and the mark moves
 * once the parent passes a new `selected`.
 */
import { PixelRatio, StyleSheet, View } from 'react-native'

import { FittedText } from '#/components/fittedText'
import { Touchable } from '#/components/Touchable'
import { Colors } from '#/shell/theme'

import { labelOfPeriod, type Period, periods } from './periods'

interface Props {
  /**
   * Undefined when a remembered label fits no period; then no button is marked.
   */
  selected?: Period
  onPress: (period: Period) => void
}

/** The periods that the statistics can be asked for. */
export function StatsButton({ selected, onPress }: Props) {
  // A basis that `flexGrow` stretches to fill the row. Three times 28% fits and a fourth doesn't;
  // above a font scale of 1.2, 40% leaves two.
  const width = PixelRatio.getFontScale() > 1.2 ? '40%' : '28%'
  return (
    <View style={styles.buttons}>
      {periods.map((period) => (
        <Touchable
          key={period}
          selected={period === selected}
          onPress={() => onPress(period)}
          style={[styles.button, { flexBasis: width }, period === selected && styles.chosen]}
        >
          <FittedText
            font="bold_16"
            align="center"
            style={[styles.title, period === selected && styles.chosenTitle]}
          >
            {labelOfPeriod(period)}
          </FittedText>
        </Touchable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 12 },
  button: {
    flexGrow: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: 10,
    backgroundColor: Colors.rgb_f5f5f5,
  },
  chosen: { backgroundColor: Colors.rgb_606060 },
  title: { color: Colors.rgb_000000 },
  chosenTitle: { color: Colors.white },
})
