import { useEffect, useEffectEvent } from 'react'
import { AppState } from 'react-native'

/** Calls back each time the user returns to the app, from another one or from a dialog of the system. */
export function useReturnToFront(action: () => void): void {
  const onReturn = useEffectEvent(action)
  useEffect(() => {
    let last = AppState.currentState
    const subscription = AppState.addEventListener('change', (next) => {
      const wasAway = last === 'inactive' || last === 'background'
      last = next
      if (wasAway && next === 'active') onReturn()
    })
    return () => subscription.remove()
  }, [])
}
