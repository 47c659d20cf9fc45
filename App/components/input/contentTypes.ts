import { type TextInputProps } from 'react-native'

type Settings = Pick<TextInputProps, 'autoCapitalize' | 'autoComplete' | 'keyboardType'>

const plain: Settings = {
  autoCapitalize: 'sentences',
  autoComplete: 'off',
  keyboardType: 'default',
}

const settings: Readonly<Partial<Record<string, Settings>>> = {
  emailAddress: { autoCapitalize: 'none', autoComplete: 'email', keyboardType: 'email-address' },
  password: { autoCapitalize: 'none', autoComplete: 'current-password', keyboardType: 'default' },
  familyName: { ...plain, autoCapitalize: 'words' },
  telephoneNumber: { ...plain, keyboardType: 'phone-pad' },
  postalCode: { ...plain, keyboardType: 'numeric' },
}

/** Capitals, autofill and keyboard for what a field holds. */
export function settingsFor(textContentType: string | undefined): Settings {
  return settings[textContentType ?? ''] ?? plain
}

const numberKeyboards = ['numeric', 'number-pad', 'decimal-pad', 'phone-pad']

/** Such a field's keyboard has no return key on iOS, and its value is replaced rather than edited. */
export function takesNumber(field: Pick<TextInputProps, 'keyboardType' | 'textContentType'>) {
  const keyboard = field.keyboardType ?? settingsFor(field.textContentType).keyboardType
  return keyboard !== undefined && numberKeyboards.includes(keyboard)
}
