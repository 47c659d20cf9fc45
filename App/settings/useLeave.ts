import { useNavigation } from '@react-navigation/native'

/** Closes the screen after a save, unless a notification or a link has led elsewhere meanwhile. */
export function useLeave(): () => void {
  const navigation = useNavigation()
  return () => {
    if (navigation.isFocused()) navigation.goBack()
  }
}
