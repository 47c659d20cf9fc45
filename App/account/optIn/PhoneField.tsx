/*
 * Reformats the phone number on each change: 5551234567 turns into (555) 123-4567 with its last
 * digit. Until then the text stays as typed and is marked as wrong.
 */
import { Keyboard } from 'react-native'

import { FormField } from '#/components/form/FormField'
import { t } from '#/i18n'

import { isWrongPhone, shownPhone } from './optInRules'

export function PhoneField({
  phone,
  onChange,
}: {
  phone: string
  onChange: (phone: string) => void
}) {
  // The 17 characters allowed just fit +1 (555) 123-4567.
  return (
    <FormField
      placeholder={t('opted.phone')}
      textContentType="telephoneNumber"
      maxLength={17}
      selectTextOnFocus={false}
      value={phone}
      onChange={(text) => onChange(shownPhone(text))}
      errorMessage={isWrongPhone(phone) ? t('opted.phone_error') : undefined}
      returnKeyType="done"
      onSubmitEditing={Keyboard.dismiss}
    />
  )
}
