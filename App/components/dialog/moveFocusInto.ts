import { AccessibilityInfo, type View } from 'react-native'

/** Takes the screen reader to the dialog that has come to the top. */
export function moveFocusInto(dialog: View | null): void {
  if (dialog) AccessibilityInfo.sendAccessibilityEvent(dialog, 'focus')
}
