import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { useAnimatedReaction, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { isRtl } from '#/i18n'
import { isIos } from '#/platform/os'

import { endOf, placeOf, readAt, type Scale, turnOf } from './scale'
import { useDrag } from './useDrag'

interface Caller {
  scale: Scale
  changeValue: (value: number) => void
  onScrollBeginDrag?: () => void
  onScrollEnd?: () => void
}

/** The marks are drawn anew each time the ruler has moved on by so many gaps. */
const stretch = 10

function stretchAt({ gap }: Scale, place: number): number {
  return Math.floor(place / gap / stretch) * stretch * gap
}

/**
 * Where the ruler stands. It is moved by hand or by a `value`, and the caller hears what it reads.
 */
export function useRulerMotion(value: number, caller: Caller) {
  const { scale } = caller
  const start = placeOf(scale, value)
  const end = endOf(scale)
  const turn = turnOf(isRtl())
  const place = useSharedValue(start)
  const [reading, setReading] = useState(() => readAt(scale, start))
  const [drawnAround, setDrawnAround] = useState(() => stretchAt(scale, start))
  const reported = useRef<number>(undefined)
  const isByHand = useRef(false)

  // What follows depends on nothing that changes while the ruler is moved.
  const latest = useRef(caller)
  useLayoutEffect(() => {
    latest.current = caller
  })

  const follow = (at: number) => {
    const { scale: now, changeValue } = latest.current
    setDrawnAround(stretchAt(now, at))
    const next = readAt(now, at)
    if (!isByHand.current || next === reported.current) return
    reported.current = next
    changeValue(next)
  }

  const begin = () => {
    isByHand.current = true
    latest.current.onScrollBeginDrag?.()
  }

  const finish = (at: number) => {
    follow(at)
    // A value given during the glide has ended it, and counts already.
    if (isByHand.current) setReading(readAt(latest.current.scale, at))
    latest.current.onScrollEnd?.()
  }

  /** Reports the new value at once: nobody chose what the ruler passes on its way there. */
  const moveTo = (next: number) => {
    const target = placeOf(latest.current.scale, next)
    const read = readAt(latest.current.scale, target)
    isByHand.current = false
    reported.current = read
    place.set(isIos ? withTiming(target) : target)
    setReading(read)
    latest.current.changeValue(read)
  }

  const show = useEffectEvent((next: number) => {
    const isUntouched = reported.current === undefined
    if (next !== 0 || !isUntouched) moveTo(next)
  })
  useEffect(() => show(value), [value])

  useAnimatedReaction(
    () => place.get(),
    (at, before) => {
      if (at !== before) scheduleOnRN(follow, at)
    },
  )

  const drag = useDrag({ place, end, turn, onBegin: begin, onEnd: finish })

  return {
    place,
    turn,
    reading,
    drawnAround,
    drag,

    /** By a mouse wheel: `begin`, any number of these, `finish`. */
    begin,
    moveBy: (distance: number) => place.set(Math.min(Math.max(0, place.get() + distance), end)),
    finish: () => finish(place.get()),

    /** By a key or a screen reader: a short use of the ruler of its own. */
    stepTo: (next: number) => {
      latest.current.onScrollBeginDrag?.()
      moveTo(next)
      latest.current.onScrollEnd?.()
    },
  }
}
