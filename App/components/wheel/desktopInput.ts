import { type RefObject } from 'react'
import { type ScrollView, type View } from 'react-native'

export interface DesktopInput {
  frame: RefObject<View | null>
  scroll: RefObject<ScrollView | null>
  /** Where the wheel stands at first, in points. */
  start: number
  rowHeight: number
  onStep: (rows: number) => void
}

/** A phone's own scrolling does everything that a wheel needs. */
export function useDesktopInput(_input: DesktopInput): void {}
