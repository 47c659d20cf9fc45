/** The page asks the browser to shrink it for the keyboard, so plain views do. */
import { ScrollView, View } from 'react-native'

import type { FieldScrollView, KeyboardRootView, RidingView, ShrinkingView } from './types'

export const KeyboardRoot: KeyboardRootView = ({ children }) => children

export const KeyboardScrollView: FieldScrollView = ({ clearance, ...props }) => (
  <ScrollView {...props} />
)

export const OnKeyboard: RidingView = ({ spaceBelow, ...props }) => <View {...props} />

export const AboveKeyboard: ShrinkingView = (props) => <View {...props} />
