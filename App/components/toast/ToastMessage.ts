import { type StyleProp, type TextStyle, type ViewStyle } from 'react-native'

import { createSignal } from '#/storage/signal'

export interface ToastStyles {
  container?: StyleProp<ViewStyle>
  text?: StyleProp<TextStyle>
}

export interface Toast {
  readonly id: number
  readonly message: string
  readonly styles?: ToastStyles
  hide(): void
}

let current: Toast | undefined
let count = 0

const changes = createSignal<void>()

function show(toast: Toast | undefined): void {
  current = toast
  changes.emit()
}

/**
 * Shows a text above every screen for a few seconds, in place of the one before. It can be called
 * from anywhere; `ToastHost` draws it.
 */
export function ToastMessage(message: string, styles?: ToastStyles): Toast {
  const toast: Toast = {
    id: ++count,
    message,
    styles,
    hide: () => {
      if (current === toast) show(undefined)
    },
  }
  show(toast)
  return toast
}

export function currentToast(): Toast | undefined {
  return current
}

export const onToastChange = changes.subscribe
