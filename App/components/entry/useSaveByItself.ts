import { useEffect, useEffectEvent } from 'react'

/** A spoken entry is saved without a touch, once the user has seen it for a moment. */
export function useSaveByItself(isByVoice: boolean, save: () => void, delay = 1000): void {
  const saveNow = useEffectEvent(save)
  useEffect(() => {
    if (!isByVoice) return
    const timer = setTimeout(() => saveNow(), delay)
    return () => clearTimeout(timer)
  }, [isByVoice, delay])
}
