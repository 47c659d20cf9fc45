/*
 * Shows one page of twelve years to choose from, with the current year marked and the years
 * outside the limits disabled. The page follows from `year` alone, so nothing is stored here and a
 * press only reports the year.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Touchable } from '#/components/Touchable'
import { Colors } from '#/shell/theme'

import { type Limits } from './days'
import { monthHeight } from './MonthGrid'

export const yearsOnPage = 12

interface Props {
  /** The year that shows now. */
  year: number
  limits: Limits
  onPress: (year: number) => void
}

export function YearGrid({ year, limits, onPress }: Props) {
  const { text } = useAppearance()
  // Pages begin at multiples of twelve: 2024 gives 168 * 12 = 2016, so 2016 to 2027 show.
  const first = Math.floor(year / yearsOnPage) * yearsOnPage
  // Compares four-digit years as texts. Nothing sorts before "", so an empty `from` excludes no
  // year, but every year sorts after "", hence the check of `to`. A year that a limit cuts through
  // stays open.
  const isBeyond = (other: number) =>
    String(other) < limits.from.slice(0, 4) ||
    (limits.to !== '' && String(other) > limits.to.slice(0, 4))
  return (
    <View style={styles.grid}>
      {Array.from({ length: yearsOnPage }, (_, place) => first + place).map((other) => (
        <Touchable
          key={other}
          selected={other === year}
          disabled={isBeyond(other)}
          onPress={() => onPress(other)}
          style={[styles.year, other === year && styles.chosen]}
        >
          <AppText
            font={isBeyond(other) ? 'regular_18' : 'bold_18'}
            style={{ color: other === year ? Colors.rgb_000000 : text }}
          >
            {other}
          </AppText>
        </Touchable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    height: monthHeight,
    alignContent: 'space-evenly',
  },
  year: {
    width: '33.33%',
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
  },
  chosen: { backgroundColor: Colors.rgb_ffcd00 },
})
