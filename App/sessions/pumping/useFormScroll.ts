import { useEffect, useRef } from 'react'
import { type ScrollView } from 'react-native'

/** Milliseconds until fields that have just appeared have their height. */
const layoutTime = 100

/** The form is longer than the screen: the volume stands near its top, the storage fields at its end. */
export function useFormScroll() {
  const scroller = useRef<ScrollView>(null)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  function showStorage() {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => scroller.current?.scrollToEnd(), layoutTime)
  }

  return { scroller, showStorage, showVolume: () => scroller.current?.scrollTo({ y: 0 }) }
}
