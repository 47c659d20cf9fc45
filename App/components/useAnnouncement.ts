import { useEffect } from 'react'
import { AccessibilityInfo } from 'react-native'

/** Lets a screen reader say what appeared, since nothing has led its user there. A browser's goes by the role "alert". */
export function useAnnouncement(message: string): void {
  useEffect(() => AccessibilityInfo.announceForAccessibility(message), [message])
}
