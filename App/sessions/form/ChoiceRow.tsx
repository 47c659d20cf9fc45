import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { FittedText } from '#/components/fittedText'
import { fontScaleCap } from '#/components/fontScale'
import { OptionButton } from '#/components/selectors/OptionButton'
import { Colors } from '#/shell/theme'

interface Option<Value> {
  value: Value
  label: string
  icon?: (color: string) => ReactNode
}

interface Props<Value> {
  title: string
  options: readonly Option<Value>[]
  chosen: Value
  onChoose: (value: Value) => void
  isLocked: boolean
}

/** A question with a few answers that share the screen's width, so that a thumb can't miss them. */
export function ChoiceRow<Value>({ title, options, chosen, onChoose, isLocked }: Props<Value>) {
  const { inset, text } = useAppearance()
  return (
    <View role="radiogroup" aria-label={title} style={styles.question}>
      <AppText font="bold_16">{title}</AppText>
      <View style={styles.answers}>
        {options.map(({ value, label, icon }) => {
          const color = value === chosen ? Colors.white : text
          return (
            <OptionButton
              key={label}
              isSelected={value === chosen}
              isLocked={isLocked}
              onPress={() => onChoose(value)}
              buttonContainerStyle={styles.answer}
              buttonContainerInactiveStyle={{ backgroundColor: inset }}
            >
              {icon?.(color)}
              <FittedText
                numberOfLines={1}
                maxFontSizeMultiplier={fontScaleCap.button}
                style={{ color }}
              >
                {label}
              </FittedText>
            </OptionButton>
          )
        })}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  question: { gap: 8 },
  answers: { flexDirection: 'row', gap: 10 },
  answer: {
    flex: 1,
    flexDirection: 'row',
    gap: 8,
    minHeight: 48,
    marginStart: 0,
    borderRadius: 12,
  },
})
