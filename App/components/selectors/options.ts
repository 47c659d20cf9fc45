import { type ComponentType } from 'react'
import { type ColorValue, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

import { labelOf } from '#/i18n'

export interface OptionItem<Value = unknown> {
  label: string
  /** An amount, a blank and a unit: "0 ml". */
  label2?: string
  value: Value
  Icon?: ComponentType<{ width?: number; height?: number; fill?: ColorValue }>
  iconWidth?: number
  iconHeight?: number
  activeIconFill?: ColorValue
  InActiveIconFill?: ColorValue
}

/** Each goes over the option's own look, and the last two pairs over the first. */
export interface OptionStyles {
  buttonContainerStyle?: StyleProp<ViewStyle>
  buttonContainerActiveStyle?: StyleProp<ViewStyle>
  buttonContainerInactiveStyle?: StyleProp<ViewStyle>
  buttonTextActiveStyle?: StyleProp<TextStyle>
  buttonTextInactiveStyle?: StyleProp<TextStyle>
}

/** For screen readers: the name of a group that stands without a title. */
export const groupName = (options: readonly { label: string }[]): string =>
  options.map(({ label }) => label).join(', ')

/** "12.5 oz" with the unit in the user's language. */
export function amountLine(label2: string): string {
  const [amount, unit] = label2.split(' ')
  return unit ? `${amount} ${labelOf('units', unit)}` : label2
}
