import { useEffect, useLayoutEffect, useState } from 'react'
import { Gesture } from 'react-native-gesture-handler'
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { layoutDirection } from '#/platform/layoutDirection'

import { afterSwipe } from './afterSwipe'
import { noteOpenRow } from './openRow'

const slide = { duration: 180 }
/** A flick counts as the way that it would go in this many seconds. */
const flick = 0.1

/** Slides the row of the item `id` towards the start of the line, by `width` at most. */
export function useSwipe(id: string, width: number, isEnabled: boolean) {
  const towardsStart = layoutDirection.isRtl() ? 1 : -1
  const [openId, setOpenId] = useState<string>()
  if (openId !== undefined && (openId !== id || !isEnabled)) setOpenId(undefined)
  const isOpen = openId === id
  const uncovered = useSharedValue(0)
  const atGrab = useSharedValue(0)

  const setOpen = (open: boolean) => setOpenId(open ? id : undefined)
  const release = (open: boolean) => {
    afterSwipe()
    setOpen(open)
  }

  // A long list has reused the row for another item.
  useLayoutEffect(() => uncovered.set(0), [id, uncovered])
  useEffect(() => {
    if (!isOpen) return
    uncovered.set(withTiming(width, slide))
    const noteClosed = noteOpenRow(() => setOpenId(undefined))
    return () => {
      noteClosed()
      if (uncovered.get() > 0) uncovered.set(withTiming(0, slide))
    }
  }, [isOpen, uncovered, width])

  const gesture = Gesture.Pan()
    .enabled(isEnabled)
    // A closed row leaves the other direction to the screen's swipe back.
    .activeOffsetX(isOpen ? [-10, 10] : 10 * towardsStart)
    .failOffsetY([-10, 10])
    .onStart(() => atGrab.set(uncovered.get()))
    .onUpdate(({ translationX }) => {
      uncovered.set(Math.min(width, Math.max(0, atGrab.get() + translationX * towardsStart)))
    })
    .onEnd(({ velocityX }) => {
      const open = uncovered.get() + velocityX * towardsStart * flick > width / 2
      uncovered.set(withTiming(open ? width : 0, slide))
      scheduleOnRN(release, open)
    })

  const frontStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: uncovered.get() * towardsStart }],
  }))
  return { gesture, frontStyle, isOpen, setOpen }
}
