import { type RefObject } from 'react'
import { type View } from 'react-native'

export interface DesktopInput {
  frame: RefObject<View | null>
  isEnabled: boolean
  /** The mouse wheel turns: `onWheel` comes between the other two. */
  onBegin: () => void
  onWheel: (distance: number) => void
  onEnd: () => void
  /** By so many marks, or labels. */
  onStep: (count: number, unit: 'mark' | 'label') => void
  /** To 0, or as far as the ruler goes. */
  onEdge: (edge: 'start' | 'end') => void
}

/** A phone has neither a mouse wheel nor arrow keys. */
export function useDesktopInput(_input: DesktopInput): void {}
