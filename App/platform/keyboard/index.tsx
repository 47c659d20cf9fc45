import { useImperativeHandle, useRef } from 'react'
import { type ScrollView } from 'react-native'
import {
  type KeyboardAwareScrollViewRef,
  KeyboardAvoidingView,
  KeyboardAwareScrollView,
  KeyboardProvider,
  KeyboardStickyView,
} from 'react-native-keyboard-controller'

import type { FieldScrollView, KeyboardRootView, RidingView, ShrinkingView } from './types'

/** Preloading would make the start wait for a keyboard that most visits never need. */
export const KeyboardRoot: KeyboardRootView = ({ children }) => (
  <KeyboardProvider preload={false}>{children}</KeyboardProvider>
)

export const KeyboardScrollView: FieldScrollView = ({ clearance, ref, ...props }) => {
  // The library's reference is a scroll view with more to it than the contract promises.
  const view = useRef<KeyboardAwareScrollViewRef>(null)
  useImperativeHandle<ScrollView | null, ScrollView | null>(ref, () => view.current)
  return <KeyboardAwareScrollView {...props} ref={view} bottomOffset={clearance} />
}

export const OnKeyboard: RidingView = ({ spaceBelow, ...props }) => (
  <KeyboardStickyView {...props} offset={{ opened: spaceBelow }} />
)

export const AboveKeyboard: ShrinkingView = (props) => (
  <KeyboardAvoidingView {...props} behavior="padding" automaticOffset />
)
