/** Ends in "tsx" like its browser twin: the bundler would take an `index.ts` before an `index.web.tsx`. */
import { I18nManager } from 'react-native'

import { type DirectionRoot as Root, type LayoutDirection, type TextAlignment } from './types'

export const layoutDirection: LayoutDirection = {
  isRtl: () => I18nManager.isRTL,
  allowRtl: (allowed) => I18nManager.allowRTL(allowed),
  force(rtl) {
    // Left-to-right can't be forced as such: the phone's language must have no say in it either.
    I18nManager.allowRTL(rtl)
    I18nManager.forceRTL(rtl)
  },
  // Both systems count from the left, also in a mirrored layout.
  scrollX: (fromStart, furthest) => (I18nManager.isRTL ? furthest - fromStart : fromStart),
}

/** A phone mirrors every view by itself. */
export const DirectionRoot: Root = ({ children }) => <>{children}</>

/** Phones swap a text's left and right in a mirrored layout; iOS only when the text names one. */
export const textAlignment: TextAlignment = { start: 'left', center: 'center', end: 'right' }
