import { useRef } from 'react'
import { type LayoutChangeEvent, type ScrollView } from 'react-native'

/** Brings the storage fields into view, which stand far down the form. */
export function useStorageScroll() {
  const scroller = useRef<ScrollView>(null)
  const top = useRef(0)
  const isOpening = useRef(false)

  const showStorage = () => scroller.current?.scrollTo({ y: top.current })

  return {
    scroller,
    showStorage,
    /** For fields that are about to appear: the page can scroll to them once they have their height. */
    showOnceOpen: () => void (isOpening.current = true),
    onStorageLayout({ nativeEvent }: LayoutChangeEvent) {
      top.current = nativeEvent.layout.y
      if (isOpening.current) showStorage()
      isOpening.current = false
    },
  }
}
