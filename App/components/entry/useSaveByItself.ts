import { useEffect, useEffectEvent, useRef } from 'react'
import { useIsFocused } from '@react-navigation/native'

/**
 * A spoken entry is saved without a touch, once, when the user has seen it for a moment. It waits
 * while another screen covers it: she may be adding the baby that it is meant for.
 */
export function useSaveByItself(isDue: boolean, save: () => void, delay = 1000): void {
  const isInFront = useIsFocused()
  const isDone = useRef(false)
  const saveNow = useEffectEvent(() => {
    isDone.current = true
    save()
  })
  useEffect(() => {
    if (!isDue) isDone.current = false
    if (!isDue || !isInFront || isDone.current) return
    const timer = setTimeout(() => saveNow(), delay)
    return () => clearTimeout(timer)
  }, [isDue, isInFront, delay])
}
