/** The page asks the browser to shrink it for the keyboard, so plain views do. */
import { ScrollView, View } from 'react-native'

import type { FieldScrollView, KeyboardRootView, RidingView, ShrinkingView } from './types'

export const KeyboardRoot: KeyboardRootView = ({ children }) => children

export const KeyboardScrollView: FieldScrollView = ({ clearance, ...props }) => (
  // A page of texts alone has nothing else by which the keys could scroll it.
  <ScrollView tabIndex={0} {...props} />
)

export const OnKeyboard: RidingView = ({ spaceBelow, ...props }) => <View {...props} />

export const AboveKeyboard: ShrinkingView = (props) => <View {...props} />
