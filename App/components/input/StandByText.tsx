/*
 * Draws the field's text as plain, pressable text in the field's own styles, with the placeholder
 * when there is none. A press goes to onPress if the caller gave one, and otherwise to onTextPress
 * with the real text, not the dots.
 */
import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'

import { fieldStyles } from './fieldStyles'
import { type CustomTextInputProps } from './types'

interface Props<Index> extends CustomTextInputProps<Index> {
  text: string
  isHidden: boolean
}

/** Takes the field's place while its screen is busy. A hidden password stays hidden. */
export function StandByText<Index>(props: Props<Index>) {
  const { text, isHidden, onPress, onTextPress, placeholder, placeholderTextColor } = props
  const { secondaryText } = useAppearance()
  // "abc" becomes three dots; an empty text stays empty, so the placeholder shows.
  const shown = isHidden ? '•'.repeat(text.length) : text
  return (
    <AppText
      onPress={() => (onPress ? onPress() : onTextPress?.(text))}
      style={[
        fieldStyles.text,
        fieldStyles.standBy,
        props.textStyles,
        props.inputStyle,
        { marginTop: props.customMargin ?? 0, paddingStart: props.leftPadding ?? 4 },
        !text && { color: placeholderTextColor ?? secondaryText },
      ]}
    >
      {shown || placeholder}
    </AppText>
  )
}
