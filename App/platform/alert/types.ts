export interface AlertButton {
  text: string
  style?: 'cancel' | 'destructive'
  onPress?: () => void
}

export interface AlertContent {
  title?: string
  message: string
  /** Android has room for three. Without any there is the system's own OK. */
  buttons?: [AlertButton] | [AlertButton, AlertButton] | [AlertButton, AlertButton, AlertButton]
}

/** The phone's own message box. It stands above the app's dialogs, and only its buttons close it. */
export interface SystemAlert {
  show(content: AlertContent): void
}
