/*
 * Lays out options as radio buttons of equal width and marks the one whose `value` equals
 * `chosen`. It keeps no state: a press only calls `onChoose`, and the mark moves when the caller
 * passes a new `chosen`. Colours come from the current appearance, and `children` share the row
 * with the options.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { FittedText } from '#/components/fittedText'
import { Touchable } from '#/components/Touchable'

interface Props {
  /**
   * `value` is also the React key, so it must be unique within a row.
   */
  options: readonly { value: number; label: string }[]
  chosen: number
  /** Also called for the option that is chosen already. */
  onChoose: (value: number) => void
  /**
   * Disables the options only; `children` have to be locked by whoever passes them.
   */
  isLocked?: boolean
  /** Stands beside the options, or below them where there is no room. */
  children?: ReactNode
}

/** A few options side by side, of which one or none is chosen. */
export function ChoiceRow({ options, chosen, onChoose, isLocked, children }: Props) {
  const { inset, accent } = useAppearance()
  return (
    <View style={styles.row}>
      <View role="radiogroup" style={[styles.options, { backgroundColor: inset }]}>
        {options.map(({ value, label }) => (
          <Touchable
            key={value}
            role="radio"
            aria-checked={value === chosen}
            disabled={isLocked}
            onPress={() => onChoose(value)}
            style={[styles.option, value === chosen && { backgroundColor: accent }]}
          >
            <FittedText
              numberOfLines={1}
              font={value === chosen ? 'bold_14' : 'regular_14'}
              color={value === chosen ? 'onAccent' : 'text'}
              align="center"
            >
              {label}
            </FittedText>
          </Touchable>
        ))}
      </View>
      {children}
    </View>
  )
}

/**
 * The row wraps when the basis widths and the gap don't fit. With the number field of `LabelRows`,
 * that is 180 + 10 + 84 = 274; at 314 the spare 40 is split 3 to 1, which adds 30 to the options
 * and 10 to the field.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  options: { flexDirection: 'row', flexGrow: 3, flexBasis: 180, padding: 2, borderRadius: 12 },
  option: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 10,
  },
})
