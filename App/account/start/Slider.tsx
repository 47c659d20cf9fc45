import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler'
import Animated, {
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { AppText } from '#/components/AppText'
import { SliderIndicator } from '#/components/pageIndicator'
import { isRtl } from '#/i18n'
import { Colors, moderateScale, verticalScale } from '#/shell/theme'

interface Slide {
  title: string
  desc: string
}

interface Props {
  data: readonly Slide[]
  /** Milliseconds from one slide to the next. */
  timer: number
}

/** Milliseconds that a slide takes to come in. */
const glide = 700
/** A finger that has moved so far wants another slide. */
const shortestSwipe = 40

/** Over and over: 1, 2, 3, 1 … and in a mirrored layout 1, 3, 2, 1 … */
function nextSlide(index: number, count: number): number {
  return (index + (isRtl() ? count - 1 : 1)) % count
}

/** Short texts that take turns by themselves, and follow a swipe. */
export function Slider({ data, timer }: Props) {
  const { width } = useWindowDimensions()
  const [{ index, isJump }, setPlace] = useState({ index: 0, isJump: false })
  const pull = useSharedValue(0)
  const pulled = useAnimatedStyle(() => ({ transform: [{ translateX: pull.get() }] }))
  /** Arabic has the second slide to the left of the first. */
  const towardsNext = isRtl() ? 1 : -1

  const move = (toNext: (index: number) => number) =>
    setPlace((place) => {
      const next = toNext(place.index)
      // From one end to the other it goes without passing all the slides between them.
      return next in data ? { index: next, isJump: Math.abs(next - place.index) > 1 } : place
    })
  const step = useEffectEvent(() => move((index) => nextSlide(index, data.length)))
  useEffect(() => {
    const ticking = setInterval(step, timer)
    return () => clearInterval(ticking)
  }, [timer])

  const swipe = (distance: number) => {
    if (Math.abs(distance) < shortestSwipe) return
    move((index) => index + Math.sign(distance * towardsNext))
  }
  const drag = Gesture.Pan()
    .withTestId('slider')
    .activeOffsetX([-10, 10])
    .onUpdate(({ translationX }) => pull.set(translationX))
    .onEnd(({ translationX }) => {
      scheduleOnRN(swipe, translationX)
      pull.set(withTiming(0, { duration: glide }))
    })

  const transitionDuration = useReducedMotion() || isJump ? 0 : glide
  return (
    <GestureHandlerRootView style={styles.window}>
      <GestureDetector gesture={drag}>
        <Animated.View style={pulled}>
          <Animated.View
            style={[
              styles.row,
              {
                width: width * data.length,
                transform: [{ translateX: towardsNext * index * width }],
                transitionProperty: 'transform',
                transitionTimingFunction: 'ease-in-out',
                transitionDuration,
              },
            ]}
          >
            {data.map((slide, position) => (
              <Animated.View
                key={slide.title}
                aria-hidden={position !== index}
                style={[
                  styles.slide,
                  {
                    width,
                    opacity: position === index ? 1 : 0,
                    transitionProperty: 'opacity',
                    transitionDuration,
                  },
                ]}
              >
                <SliderChild {...slide} />
              </Animated.View>
            ))}
          </Animated.View>
        </Animated.View>
      </GestureDetector>
      <SliderIndicator
        itemCount={data.length}
        currentIndex={index}
        indicatorStyle={styles.dot}
        indicatorActiveColor={Colors.rgb_ffcd00}
        indicatorInActiveColor={Colors.rgb_bdc3c7}
      />
    </GestureHandlerRootView>
  )
}

function SliderChild({ title, desc }: Slide) {
  return (
    <>
      <AppText
        allowFontScaling={false}
        role="heading"
        font="bold_20"
        style={[styles.text, styles.title]}
      >
        {title}
      </AppText>
      <AppText allowFontScaling={false} font="regular_14" style={[styles.text, styles.desc]}>
        {desc}
      </AppText>
    </>
  )
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  row: { flexDirection: 'row' },
  slide: { alignItems: 'center' },
  text: {
    maxWidth: moderateScale(300),
    color: Colors.rgb_000000,
    textAlign: 'center',
    userSelect: 'none',
  },
  title: { marginBottom: verticalScale(7), lineHeight: 24 },
  desc: { lineHeight: 18, letterSpacing: 0.24 },
  dot: { marginVertical: verticalScale(8) },
})
