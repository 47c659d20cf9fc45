/*
 * Two buttons that act as one radio group for a baby's gender. The choice is held by the parent: a
 * press only reports a number, and the buttons change when that number comes back as `value`.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Touchable } from '#/components/Touchable'
import { Colors } from '#/shell/theme'

interface Props {
  title: string
  /** The titles of the two buttons. */
  boy: string
  girl: string
  /** 1 boy, 2 girl, 0 not chosen. */
  value: number
  /**
   * Called on a press of the chosen button too, with the same number; a choice can't be cleared
   * here.
   */
  onChange: (gender: number) => void
  /**
   * Disables both buttons, while the chosen one keeps its fill.
   */
  isLocked?: boolean
}

export function GenderChoice({ title, boy, girl, value, onChange, isLocked }: Props) {
  const { inset, text } = useAppearance()
  // The numbers are what `onChange` reports and `value` is compared with, so they must stay in
  // step with the forms' data.
  const options = [
    { gender: 1, label: boy },
    { gender: 2, label: girl },
  ]
  return (
    <View style={styles.group}>
      <AppText font="bold_14" color="secondaryText">
        {title}
      </AppText>
      <View role="radiogroup" aria-label={title} style={styles.row}>
        {options.map(({ gender, label }) => {
          // With `value` 2 the girl's button is checked; with 0 neither is.
          const isChosen = gender === value
          return (
            <Touchable
              key={gender}
              role="radio"
              aria-checked={isChosen}
              disabled={isLocked}
              onPress={() => onChange(gender)}
              style={[styles.option, { backgroundColor: isChosen ? Colors.rgb_767676 : inset }]}
            >
              <AppText align="center" style={{ color: isChosen ? Colors.white : text }}>
                {label}
              </AppText>
            </Touchable>
          )
        })}
      </View>
    </View>
  )
}

/**
 * `flex: 1` gives both buttons half of the row, and `minHeight` lets a long title make them
 * taller.
 */
const styles = StyleSheet.create({
  group: { gap: 6 },
  row: { flexDirection: 'row', gap: 12 },
  option: { flex: 1, justifyContent: 'center', minHeight: 52, padding: 6, borderRadius: 14 },
})
