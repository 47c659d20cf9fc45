import { useEffect, useEffectEvent, useRef } from 'react'
import { useIsFocused } from '@react-navigation/native'

const countdowns = new Set<ReturnType<typeof setTimeout>>()

/** The screen in front is about to save by itself, and won't if another one covers it now. */
export const isAboutToSave = (): boolean => countdowns.size > 0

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
    const timer = setTimeout(() => {
      countdowns.delete(timer)
      saveNow()
    }, delay)
    countdowns.add(timer)
    return () => {
      countdowns.delete(timer)
      clearTimeout(timer)
    }
  }, [isDue, isInFront, delay])
}
