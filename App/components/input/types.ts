import { type Ref } from 'react'
import {
  type ColorValue,
  type StyleProp,
  type TextInput,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native'

type HandedOn = Pick<
  TextInputProps,
  | 'aria-label'
  | 'textContentType'
  | 'keyboardType'
  | 'returnKeyType'
  | 'placeholder'
  | 'maxLength'
  | 'multiline'
  | 'selectTextOnFocus'
>

export interface CustomTextInputProps<Index = unknown> extends HandedOn {
  /** Each change of it is shown; what the user types is shown in between. */
  value?: string | null
  /** The typed text gives way to `value` at the next key, unless `value` took it over. */
  isSecChange?: boolean
  /** What the field shows in place of the typed text; `onChangeText` gets it as it was typed. */
  showAs?: (typed: string) => string
  /** Comes back as the first argument of the callbacks. */
  index?: Index
  onChangeText?: (index: Index | undefined, text: string) => void
  onSubmitEditing?: (index: Index | undefined, text: string) => void
  onFocus?: (index: Index | undefined) => void
  onBlur?: (index: Index | undefined, text: string) => void
  /** For the caller to move the focus with. */
  inputRef?: Ref<TextInput>

  /** False: touches go through the field to `onPress`, and a long text shows its beginning. */
  editable?: boolean
  /** True: the text can't be changed. */
  ableToOpen?: boolean
  /** Makes one button of the whole field. */
  onPress?: () => void
  /** False: on Android a plain text stands in for the field, while the screen is busy. */
  showInput?: boolean
  /** A press on that plain text. */
  onTextPress?: (text: string) => void
  /** The space above that plain text, and at its start. */
  customMargin?: number
  leftPadding?: number

  /** Shown below the field while `error` is on. */
  errorMessage?: string
  error?: boolean
  /** Gives the field a bar that puts the iOS keyboard away. A number field always has one. */
  enableDoneButton?: boolean

  placeholderTextColor?: ColorValue
  maxHeight?: number
  textStyles?: StyleProp<TextStyle>
  /** Goes over `textStyles`. */
  inputStyle?: StyleProp<TextStyle>
  /** Of the field and its error line together. */
  style?: StyleProp<ViewStyle>
}
