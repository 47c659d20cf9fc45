import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native'
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler'
import Animated, {
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { afterSwipe } from '#/components/list/afterSwipe'
import { isRtl } from '#/i18n'

interface Props<Page> {
  pages: readonly Page[]
  keyOf: (page: Page) => string
  renderPage: (page: Page, isShown: boolean) => ReactNode
  /** `turn` goes so many pages on, or back. */
  renderDots?: (index: number, turn: (pages: number) => void) => ReactNode
  /** Milliseconds from one page to the next. Without it, only a swipe turns them. */
  interval?: number
  /** The pages turn in reverse order: 1, 3, 2, 1 … */
  goesBackwards?: boolean
  pageStyle?: StyleProp<ViewStyle>
}

/** Milliseconds that a page takes to come in. */
const glide = 700
/** A finger that has moved so far wants another page. */
const shortestSwipe = 40

/** Pages as wide as the window that take turns by themselves, wait under a finger, and follow a swipe. */
export function Pager<Page>(props: Props<Page>) {
  const { pages, keyOf, renderPage, renderDots, interval, goesBackwards, pageStyle } = props
  const count = pages.length
  const { width } = useWindowDimensions()
  const [place, setPlace] = useState({ index: 0, isJump: false })
  /** The page that was shown may have gone. */
  const index = Math.min(place.index, count - 1)
  const [isHeld, setHeld] = useState(false)
  const pull = useSharedValue(0)
  const pulled = useAnimatedStyle(() => ({ transform: [{ translateX: pull.get() }] }))
  /** Arabic has the second page to the left of the first. */
  const towardsNext = isRtl() ? 1 : -1

  const move = (toNext: (index: number) => number) =>
    setPlace((before) => {
      const from = Math.min(before.index, count - 1)
      const next = toNext(from)
      // From one end to the other it goes without passing all the pages between them.
      return next in pages ? { index: next, isJump: Math.abs(next - from) > 1 } : before
    })
  const step = useEffectEvent(() =>
    move((from) => (from + (goesBackwards ? count - 1 : 1)) % count),
  )
  // Each page has its full time, also one that was swiped to or held.
  useEffect(() => {
    if (!interval || count < 2 || isHeld) return
    const turn = setTimeout(step, interval)
    return () => clearTimeout(turn)
  }, [interval, count, index, isHeld])

  const swipe = (distance: number) => {
    afterSwipe()
    if (Math.abs(distance) < shortestSwipe) return
    move((from) => from + Math.sign(distance * towardsNext))
  }
  const drag = Gesture.Pan()
    .withTestId('slider')
    .enabled(count > 1)
    .activeOffsetX([-10, 10])
    .onBegin(() => scheduleOnRN(setHeld, true))
    .onFinalize(() => scheduleOnRN(setHeld, false))
    .onUpdate(({ translationX }) => pull.set(translationX))
    .onEnd(({ translationX }) => {
      scheduleOnRN(swipe, translationX)
      pull.set(withTiming(0, { duration: glide }))
    })

  const transitionDuration = useReducedMotion() || place.isJump ? 0 : glide
  return (
    <GestureHandlerRootView style={styles.window}>
      <GestureDetector gesture={drag} touchAction="pan-y">
        <Animated.View style={pulled}>
          <Animated.View
            style={[
              styles.row,
              {
                width: width * count,
                transform: [{ translateX: towardsNext * index * width }],
                transitionProperty: 'transform',
                transitionTimingFunction: 'ease-in-out',
                transitionDuration,
              },
            ]}
          >
            {pages.map((page, position) => (
              <Animated.View
                key={keyOf(page)}
                aria-hidden={position !== index}
                style={[
                  pageStyle,
                  {
                    width,
                    opacity: position === index ? 1 : 0,
                    transitionProperty: 'opacity',
                    transitionDuration,
                  },
                ]}
              >
                {renderPage(page, position === index)}
              </Animated.View>
            ))}
          </Animated.View>
        </Animated.View>
      </GestureDetector>
      {renderDots?.(index, (by) => move((from) => from + by))}
    </GestureHandlerRootView>
  )
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  row: { flexDirection: 'row' },
})
