import { useEffect, useEffectEvent } from 'react'
import { useIsFocused, useNavigation } from '@react-navigation/native'

import { takeBackKey } from '#/platform/backKey'

/**
 * Answers Android's back key while the screen is in front. The swipe back of iOS can't be answered
 * and would close the screen without `onBack`, so it is switched off.
 */
export function useBackKey(onBack: () => void): void {
  const navigation = useNavigation()
  const isInFront = useIsFocused()
  const answer = useEffectEvent(onBack)
  useEffect(() => {
    navigation.setOptions({ gestureEnabled: false })
    // A screen may have `onBack` for a while only, such as while something is unsaved.
    return () => navigation.setOptions({ gestureEnabled: undefined })
  }, [navigation])
  useEffect(() => (isInFront ? takeBackKey(() => answer()) : undefined), [isInFront])
}
