/*
 * Wraps the shared form field for a name: it takes at most 20 characters, and its done key puts
 * the keyboard away.
 */
import { type Ref } from 'react'
import { Keyboard, type TextInput } from 'react-native'

import { FormField } from '#/components/form/FormField'

interface Props {
  placeholder: string
  value: string
  onChange: (name: string) => void
  errorMessage?: string
  inputRef?: Ref<TextInput>
}

export function NameField(props: Props) {
  return (
    <FormField {...props} maxLength={20} returnKeyType="done" onSubmitEditing={Keyboard.dismiss} />
  )
}
