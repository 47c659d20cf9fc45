import { View, type ViewProps } from 'react-native'

import { type DirectionRoot as Root, type LayoutDirection, type TextAlignment } from './types'

const entry = 'layoutDirection'
const direction = localStorage.getItem(entry) === 'rtl' ? 'rtl' : 'ltr'

// Dialogs are drawn beside the app's root and take the direction from the page.
document.documentElement.dir = direction

export const layoutDirection: LayoutDirection = {
  isRtl: () => direction === 'rtl',
  // The browser's language never mirrors the app by itself.
  allowRtl() {},
  force(rtl) {
    localStorage.setItem(entry, rtl ? 'rtl' : 'ltr')
  },
  // A mirrored page counts from the right, in negative numbers.
  scrollX: (fromStart) => (direction === 'rtl' ? -fromStart : fromStart),
}

/** Styles with `start` and `end` follow the nearest view that names a direction, not the page. */
const named: ViewProps & { dir: string } = { dir: direction, style: { flex: 1 } }

export const DirectionRoot: Root = ({ children }) => <View {...named}>{children}</View>

/** The browser's own `start` goes by a text's script, which leaves a Latin name at the left. */
export const textAlignment: TextAlignment =
  direction === 'rtl'
    ? { start: 'right', center: 'center', end: 'left' }
    : { start: 'left', center: 'center', end: 'right' }
