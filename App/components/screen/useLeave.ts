import { useNavigation } from '@react-navigation/native'

import { useScreenSignal } from './useScreenSignal'

/**
 * Closes the screen after something that took time. It does nothing if the user has gone elsewhere
 * meanwhile, since going back would then close another screen.
 */
export function useLeave(): () => void {
  const navigation = useNavigation()
  const closed = useScreenSignal()
  return () => {
    if (!closed.aborted && navigation.isFocused()) navigation.goBack()
  }
}
