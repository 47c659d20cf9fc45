/** Views that keep their content clear of the keyboard. Neither phone shrinks the window for it. */
import { type ReactNode, type Ref } from 'react'
import { type ScrollView, type ScrollViewProps, type ViewProps } from 'react-native'

/** Goes around the whole app. */
export type KeyboardRootView = (props: { children: ReactNode }) => ReactNode

/** Scrolls the focused field to `clearance` points above the keyboard. */
export type FieldScrollView = (
  props: ScrollViewProps & { clearance: number; ref?: Ref<ScrollView> },
) => ReactNode

/** Rides on top of the keyboard. `spaceBelow` is its distance from the foot of the window. */
export type RidingView = (props: ViewProps & { spaceBelow: number }) => ReactNode

/**
 * Leaves its content only the part of its height that the keyboard doesn't cover. On phones it does
 * so by its bottom padding, and overrides any that `style` names.
 */
export type ShrinkingView = (props: ViewProps) => ReactNode
