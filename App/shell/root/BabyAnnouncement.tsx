import { useEffect, useRef } from 'react'
import { AccessibilityInfo } from 'react-native'

import { useAppSelector } from '#/state/hooks'

/** Says the name of the baby that the app turns to, whoever has chosen it, here or on another phone. */
export function BabyAnnouncement() {
  const { babyId, name } = useAppSelector(({ home }) => home.selected_baby)
  const former = useRef(babyId)
  useEffect(() => {
    if (former.current && babyId !== former.current && name) {
      AccessibilityInfo.announceForAccessibility(name)
    }
    former.current = babyId
  }, [babyId, name])
  return null
}
