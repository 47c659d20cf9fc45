/** Left-to-right until a test says otherwise; shows what was settled for the next start. */
import { type DirectionRoot as Root, type LayoutDirection, type TextAlignment } from './types'

export const layout = { rtl: false, allowed: true, forced: null as boolean | null }

export const layoutDirection: LayoutDirection = {
  isRtl: () => layout.rtl,
  allowRtl(allowed) {
    layout.allowed = allowed
  },
  force(rtl) {
    layout.forced = rtl
  },
  scrollX: (fromStart) => fromStart,
}

export const DirectionRoot: Root = ({ children }) => children

export const textAlignment: TextAlignment = { start: 'left', center: 'center', end: 'right' }
