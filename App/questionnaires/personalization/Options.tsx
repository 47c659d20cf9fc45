/*
 * Lists the options of one question as pressable rows and marks those among the step's choices. It
 * keeps no selection of its own: a press hands the option to the caller, and the new choices come
 * back as props. Whether a press replaces the earlier choice or toggles one is thus decided
 * outside, in pathRules.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Touchable } from '#/components/Touchable'
import { Icon } from '#/Images/icons'
import { Colors } from '#/shell/theme'

import { type ShownOption, shownOptions, type Step } from './pathRules'

interface Props extends Step {
  onPress: (option: ShownOption) => void
}

/** A round mark says that one option can be chosen, a square one that several can. */
export function Options({ question, choices, onPress }: Props) {
  const { accent, onAccent, secondaryText, pick } = useAppearance()
  // Any type other than 'radio' gets square marks and checkbox roles, including a type that the
  // app does not know.
  const isSingle = question.type === 'radio'
  const plain = pick(Colors.rgb_f5f5f5, Colors.rgb_373838)
  return (
    <View
      role={isSingle ? 'radiogroup' : 'group'}
      aria-label={question.localizedTitle}
      style={styles.options}
    >
      {shownOptions(question).map((option, position) => {
        // Choices are kept as the options' texts, so two options with the same text would be
        // marked together.
        const isChosen = choices.includes(option.localizedContent)
        const borderColor = isChosen ? onAccent : secondaryText
        return (
          <Touchable
            key={position}
            role={isSingle ? 'radio' : 'checkbox'}
            aria-checked={isChosen}
            onPress={() => onPress(option)}
            style={[styles.option, { backgroundColor: isChosen ? accent : plain }]}
          >
            <View style={[styles.mark, isSingle && styles.round, { borderColor }]}>
              {isChosen && <Icon name="check" size={16} color={onAccent} />}
            </View>
            <AppText color={isChosen ? 'onAccent' : 'text'} style={styles.text}>
              {option.localizedContent}
            </AppText>
          </Touchable>
        )
      })}
    </View>
  )
}

/**
 * The radius of 11 is half the mark's 22 and makes it a circle. It has to come after the mark
 * style in the array to override its radius of 6.
 */
const styles = StyleSheet.create({
  options: { gap: 8 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 12,
  },
  mark: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 6,
  },
  round: { borderRadius: 11 },
  text: { flex: 1 },
})
