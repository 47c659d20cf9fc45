import { type ReactNode } from 'react'

/**
 * Whether the app's layout is mirrored. It holds for as long as the app runs; a change takes effect
 * when the app starts again.
 */
export interface LayoutDirection {
  isRtl(): boolean
  /** Whether a right-to-left language of the phone may mirror the app by itself. */
  allowRtl(allowed: boolean): void
  /** Settles the direction from the next start on, whatever the phone's language is. */
  force(rtl: boolean): void
  /** The `x` that scrolls a row that far from its start. `furthest` is how far the row can scroll. */
  scrollX(fromStart: number, furthest: number): number
}

/** Goes around everything that the app draws, so that all of it takes the direction. */
export type DirectionRoot = (props: { children: ReactNode }) => ReactNode

/** The `textAlign` that puts a text, in whatever script, at that side of the layout. */
export type TextAlignment = Record<'start' | 'center' | 'end', 'left' | 'center' | 'right'>
