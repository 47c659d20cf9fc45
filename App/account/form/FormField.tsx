/*
 * Gives the shared text input the look of the account's forms and passes only the text on to
 * `onChange`. The error state is derived from `errorMessage`, so callers can't set it on its own.
 */
import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { CustomTextInput, type CustomTextInputProps } from '#/components/input'

interface Props extends Omit<CustomTextInputProps, 'onChangeText' | 'error'> {
  onChange?: (text: string) => void
}

/** A field of the account's forms. With an `errorMessage` it is marked as wrong. */
export function FormField({ onChange, ...props }: Props) {
  const { inset, danger } = useAppearance()
  // An empty message still marks the field; only undefined clears it.
  const error = props.errorMessage !== undefined
  return (
    <CustomTextInput
      {...props}
      error={error}
      onChangeText={(_, text) => onChange?.(text)}
      inputStyle={[styles.field, { backgroundColor: inset, borderColor: error ? danger : inset }]}
    />
  )
}

const styles = StyleSheet.create({
  field: { minHeight: 52, paddingHorizontal: 14, borderRadius: 14 },
})
