/*
 * Passes hardware back presses to the caller's answer until it unsubscribes.
 */
import { BackHandler } from 'react-native'

import { type TakeBackKey } from './types'

export const takeBackKey: TakeBackKey = (answer) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    answer()
    // True ends the handling here; otherwise earlier handlers or the system's default would
    // follow.
    return true
  })
  return () => subscription.remove()
}
