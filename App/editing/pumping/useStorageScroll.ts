import { useRef } from 'react'
import { type LayoutChangeEvent, type ScrollView } from 'react-native'

import { isCramped } from '#/components/fontScale'

/** Brings the storage fields into view, which stand far down the form. */
export function useStorageScroll() {
  const scroller = useRef<ScrollView>(null)
  const section = useRef({ y: 0, height: 0 })
  const isOpening = useRef(false)

  return {
    scroller,
    /** The error line is below the fields, and in a large font they alone fill the screen. */
    showProblem() {
      const { y, height } = section.current
      scroller.current?.scrollTo({ y: isCramped() ? y + height / 2 : y })
    },
    /** For fields that are about to appear: the page can scroll to them once they have their height. */
    showOnceOpen: () => void (isOpening.current = true),
    onStorageLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
      section.current = layout
      if (isOpening.current) scroller.current?.scrollTo({ y: layout.y })
      isOpening.current = false
    },
  }
}
