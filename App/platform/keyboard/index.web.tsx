/** The page asks the browser to shrink it for the keyboard, so plain views do. */
import { ScrollView, View, type ViewStyle } from 'react-native'

import type { FieldScrollView, KeyboardRootView, RidingView, ShrinkingView } from './types'

export const KeyboardRoot: KeyboardRootView = ({ children }) => children

/** The browser scrolls a field into view when it gets the focus: this leaves room for its error line. */
const roomBelowField: ViewStyle & { scrollPaddingBottom: number } = { scrollPaddingBottom: 40 }

export const KeyboardScrollView: FieldScrollView = ({ clearance, style, ...props }) => (
  // A page of texts alone has nothing else by which the keys could scroll it.
  <ScrollView tabIndex={0} style={[roomBelowField, style]} {...props} />
)

export const OnKeyboard: RidingView = ({ spaceBelow, ...props }) => <View {...props} />

export const AboveKeyboard: ShrinkingView = (props) => <View {...props} />
