import { useEffect, useEffectEvent } from 'react'
import { BackHandler } from 'react-native'
import { useIsFocused, useNavigation } from '@react-navigation/native'

/**
 * Answers Android's back key while the screen is in front. The swipe back of iOS can't be answered
 * and would close the screen without `onBack`, so it is switched off.
 */
export function useBackKey(onBack: () => void): void {
  const navigation = useNavigation()
  const isInFront = useIsFocused()
  const answer = useEffectEvent(onBack)
  useEffect(() => {
    if (!isInFront) return
    navigation.setOptions({ gestureEnabled: false })
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      answer()
      return true
    })
    return () => subscription.remove()
  }, [isInFront, navigation])
}
