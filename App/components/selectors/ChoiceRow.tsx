/*
 * Draws a group of radio options from a list and reports presses, but keeps no selection itself.
 * The caller holds the chosen value and passes it back in, so a press changes nothing on screen
 * until the caller does. Whether an option is chosen decides its background here, and its font and
 * colours in the content below.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { FittedText } from '#/components/fittedText'
import { Touchable } from '#/components/Touchable'

import { groupName } from './options'

interface Option<Value> {
  /**
   * Compared with `===` to find the chosen option, and its string form is the React key. Values
   * must therefore differ as strings too: 1 and "1" would clash.
   */
  value: Value
  label: string
  /** A second line. */
  detail?: string
  /**
   * Gets the colour that suits the option's state, so an icon changes along with its label.
   */
  icon?: (color: string) => ReactNode
}

export interface ChoiceRowProps<Value> {
  /** The title of the group, for screen readers. */
  label?: string
  options: readonly Option<Value>[]
  /**
   * A value that equals none of the options leaves them all unchecked.
   */
  chosen: Value
  /** Also called for the option that is chosen already. */
  onChoose: (value: Value) => void
  /**
   * Disables the options, not the `children` beside them.
   */
  isLocked?: boolean
  /** Stands beside the options, or below them where there is no room. */
  children?: ReactNode
}

/** A few options side by side, of which one or none is chosen. */
export function ChoiceRow<Value>(props: ChoiceRowProps<Value>) {
  const { options, chosen, onChoose, isLocked, children } = props
  const { inset, accent } = useAppearance()
  return (
    <View style={styles.row}>
      <View
        role="radiogroup"
        aria-label={props.label ?? groupName(options)}
        style={[styles.options, { backgroundColor: inset }]}
      >
        {options.map((option) => (
          <Touchable
            key={String(option.value)}
            role="radio"
            aria-checked={option.value === chosen}
            disabled={isLocked}
            onPress={() => onChoose(option.value)}
            style={[styles.option, option.value === chosen && { backgroundColor: accent }]}
          >
            <OptionContent {...option} isChosen={option.value === chosen} />
          </Touchable>
        ))}
      </View>
      {children}
    </View>
  )
}

function OptionContent({ label, detail, icon, isChosen }: Option<unknown> & { isChosen: boolean }) {
  // The name of a colour role: the texts take the name, while the icon needs the colour looked up
  // from it.
  const color = isChosen ? 'onAccent' : 'text'
  const appearance = useAppearance()
  return (
    <>
      {icon?.(appearance[color])}
      <View style={styles.texts}>
        <FittedText
          numberOfLines={1}
          font={isChosen ? 'bold_14' : 'regular_14'}
          color={color}
          align="center"
        >
          {label}
        </FittedText>
        {detail !== undefined && (
          <FittedText numberOfLines={1} font="bold_16" color={color} align="center">
            {detail}
          </FittedText>
        )}
      </View>
    </>
  )
}

/**
 * The group counts as 180 wide when the row decides whether to wrap. In a row of 300, a child of
 * 80 fits beside it (180 + 10 + 80 = 270), and one of 120 goes below (310).
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  options: { flexDirection: 'row', flexGrow: 3, flexBasis: 180, padding: 2, borderRadius: 12 },
  option: {
    flex: 1,
    flexDirection: 'row',
    gap: 6,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 4,
    borderRadius: 10,
  },
  texts: { flexShrink: 1 },
})
