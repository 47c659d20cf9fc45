import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { CustomTextInput, type CustomTextInputProps, readNumber } from '#/components/input'
import { t } from '#/i18n'
import { Colors, Fonts } from '#/shell/theme'

import { address } from './address'
import { type Group, type State } from './types'

const nothing = () => {}
const note = t('tracking.tracking_clear_message')

function field(name: string, props: CustomTextInputProps): State {
  return {
    name,
    render: () => <CustomTextInput aria-label={name} {...look} {...props} />,
  }
}

/** Its caller keeps a number: what is typed must survive that. */
function Amount() {
  const [amount, setAmount] = useState(3.05)
  return (
    <CustomTextInput
      {...look}
      isSecChange
      aria-label="ml"
      keyboardType="decimal-pad"
      value={String(amount)}
      onChangeText={(_, text) => setAmount(readNumber(text) ?? 0)}
    />
  )
}

export const inputs: Group = {
  title: 'Text fields',
  states: [
    field('Empty', { placeholder: t('generic.invite_code'), enableDoneButton: true }),
    field('Text', { value: note }),
    field('Several lines', { value: note.repeat(3), multiline: true }),
    { name: 'Amount', render: () => <Amount /> },
    field('Password', { textContentType: 'password', value: 'secret' }),
    field('Error', {
      textContentType: 'emailAddress',
      value: 'mother@',
      error: true,
      errorMessage: t('generic.error_message'),
    }),
    field('Opens a picker', { editable: false, ableToOpen: true, value: note, onPress: nothing }),
    field('While the screen is busy', { showInput: false, value: note }),
  ],
}

const styles = StyleSheet.create({
  field: { marginHorizontal: 20 },
  text: {
    ...Fonts.style.regular_17,
    color: address.theme === 'dark' ? Colors.white : Colors.rgb_000000,
  },
})

const look = {
  style: styles.field,
  textStyles: styles.text,
}
