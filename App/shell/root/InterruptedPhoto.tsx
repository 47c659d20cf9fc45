import { useEffect } from 'react'

import { returnToInterruptedPhoto } from '#/components/trackingPicture'
import { NavigationService } from '#/shell/navigation'

/** Leads back to the entry whose photo was being taken when the system ended the app. */
export function InterruptedPhoto() {
  useEffect(() => {
    if (NavigationService.isReady()) void returnToInterruptedPhoto()
    return NavigationService.onReady(() => void returnToInterruptedPhoto())
  }, [])
  return null
}
