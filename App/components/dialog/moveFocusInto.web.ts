import { type View } from 'react-native'

/** Takes the keyboard to the dialog that has come to the top, unless a field of it has it. */
export function moveFocusInto(dialog: View | null): void {
  if (!(dialog instanceof HTMLElement)) return
  // The `Modal` first notes where the keyboard was, to return it there when it closes.
  queueMicrotask(() => {
    if (dialog.contains(document.activeElement)) return
    dialog.tabIndex = -1
    dialog.focus({ preventScroll: true })
  })
}
