import { useEffect, useState } from 'react'
import { AccessibilityInfo } from 'react-native'

import { type UseScreenReader } from './types'

export const useScreenReader: UseScreenReader = () => {
  const [isOn, setOn] = useState(false)
  useEffect(() => {
    AccessibilityInfo.isScreenReaderEnabled().then(setOn, () => undefined)
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', setOn)
    return () => subscription.remove()
  }, [])
  return isOn
}
