import { useEffect, useState } from 'react'

import { getLastTrackingData } from '#/shell/entries'
import { useAppSelector } from '#/state/hooks'

/** The side on which the selected baby's last entry of this type ended, or nothing. */
export function useLastEndingSide(trackingType: number): string | undefined {
  const babyId = useAppSelector(({ home }) => home.selected_baby.babyId)
  const [side, setSide] = useState<string>()
  useEffect(() => {
    if (!babyId) return
    let isCurrent = true
    void getLastTrackingData(babyId, trackingType).then((text) => {
      if (isCurrent) setSide(text || undefined)
    })
    return () => {
      isCurrent = false
    }
  }, [babyId, trackingType])
  return side
}
