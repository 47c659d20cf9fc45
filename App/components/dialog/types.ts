import {
  type ImageSourcePropType,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native'

/** What stands above the buttons, in this order. What isn't given isn't shown. */
export interface DialogContentProps {
  imageURL?: ImageSourcePropType
  /** The notice drawing. */
  isIcon?: boolean
  isAppIcon?: boolean
  /** A badge, where no app icon is shown. */
  isFancyIcon?: boolean
  appIconStyle?: StyleProp<ViewStyle>
  /** The offline drawing. */
  isOffine?: boolean
  title?: string
  /** The larger title of the prompts that ask for an opinion. */
  feedbackTitle?: string
  /** A caregiver's invitation code, in large type. */
  invite_code?: string
  message?: string
  isHTML?: boolean
  messageStyle?: StyleProp<TextStyle>
  /** What the user loses with the account. */
  deleteAccountMessage?: string
  /** An explanation with a link in it; shown when both the text and the link's address are given. */
  usText?: string
  usTextLink?: string
  usLink?: string
  /** The English name of the app's language: the Danish explanation begins with its link. */
  language?: string
}

/** One line of text to enter. The caller holds it. */
export interface DialogFieldProps {
  /** Without one there is no field. */
  placeholder?: string
  textInput?: string
  onChangeText?: (text: string) => void
  maxLength?: number
  /** The characters are hidden at first. */
  secureTextEntry?: boolean
  /** "password" lets the user show and hide the characters. */
  textContentType?: TextInputProps['textContentType']
}

/** A button shows only with a title. */
export interface DialogButtonsProps {
  positive?: string
  /** Without it the main button is disabled. */
  positiveOnPress?: () => void
  negative?: string
  negativeOnPress?: () => void
  nagativeButtonStyles?: StyleProp<ViewStyle>
  /** Only where the buttons stand one below the other. */
  neutral?: string
  neutralPress?: () => void
  /** Negative and positive side by side, in a rounder box. */
  buttonStyle?: boolean
}

export interface DialogProps extends DialogContentProps, DialogFieldProps, DialogButtonsProps {
  visible?: boolean
  /** A press beside the box and the system's way back call `onDismiss`. */
  cancelable?: boolean
  onDismiss?: () => void
  /** The system's way back, for a dialog that a press beside the box doesn't close. */
  onBack?: () => void
  /** No press of the user's leads to it. So it takes none until she can have seen it. */
  comesByItself?: boolean
  isFeedback?: boolean
  /** The rounder box, as the news have it. */
  notifStyle?: boolean
}
