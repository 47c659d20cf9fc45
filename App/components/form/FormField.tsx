import { PixelRatio, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { fontScaleCap, isCramped } from '#/components/fontScale'
import { CustomTextInput, type CustomTextInputProps } from '#/components/input'

interface Props extends Omit<CustomTextInputProps, 'onChangeText' | 'error'> {
  onChange?: (text: string) => void
}

/**
 * A text field of a form. Its placeholder stays as a caption once there is a text, and stands
 * above the field where the font is too large for it. An `errorMessage` marks the field as wrong.
 */
export function FormField({ onChange, placeholder, ...props }: Props) {
  const { inset, danger } = useAppearance()
  const error = props.errorMessage !== undefined
  const isCaptionInside = !isCramped() && Boolean(props.value)
  const captionHeight = 17 * Math.min(PixelRatio.getFontScale(), fontScaleCap.text)
  const caption = (
    <View aria-hidden pointerEvents="none" style={isCaptionInside && styles.inside}>
      <AppText
        font="regular_12"
        color="secondaryText"
        numberOfLines={isCaptionInside ? 1 : undefined}
      >
        {placeholder}
      </AppText>
    </View>
  )
  return (
    <View>
      {isCramped() && caption}
      <CustomTextInput
        {...props}
        aria-label={placeholder}
        placeholder={isCramped() ? undefined : placeholder}
        error={error}
        onChangeText={(_, text) => onChange?.(text)}
        inputStyle={[
          styles.field,
          { backgroundColor: inset, borderColor: error ? danger : inset },
          isCaptionInside && { paddingTop: captionHeight + 5, paddingBottom: 4 },
        ]}
      />
      {isCaptionInside && caption}
    </View>
  )
}

const styles = StyleSheet.create({
  field: { minHeight: 54, paddingHorizontal: 14, borderRadius: 14 },
  inside: { position: 'absolute', top: 6, start: 15, end: 15 },
})
