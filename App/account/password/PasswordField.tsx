/*
 * Gives the login and the sign-up the same password input. The fixed props come after the spread,
 * so a caller can't override them.
 */
import { type ComponentProps } from 'react'
import { Keyboard } from 'react-native'

import { FormField } from '#/components/form/FormField'

export function PasswordField(props: ComponentProps<typeof FormField>) {
  return (
    <FormField
      {...props}
      textContentType="password"
      maxLength={50}
      returnKeyType="done"
      onSubmitEditing={Keyboard.dismiss}
    />
  )
}
