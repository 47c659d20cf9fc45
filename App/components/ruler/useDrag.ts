import { Gesture } from 'react-native-gesture-handler'
import {
  cancelAnimation,
  type SharedValue,
  useSharedValue,
  withDecay,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

interface Drag {
  place: SharedValue<number>
  /** The furthest place. */
  end: number
  /** How the ruler's place follows a movement on the screen. */
  turn: 1 | -1
  onBegin: () => void
  /** The ruler has come to rest after the finger let go of it, or was held while it glided on. */
  onEnd: (place: number) => void
}

/** Held still for so many milliseconds, the ruler stays where it is let go of. */
const stillness = 80

function ticks(): number {
  'worklet'
  return performance.now()
}

/** A finger and the glide after it. Both stay on the phone's drawing thread, however busy the app is. */
export function useDrag({ place, end, turn, onBegin, onEnd }: Drag) {
  const grip = useSharedValue(0)
  const movedAt = useSharedValue(0)
  return Gesture.Pan()
    .withTestId('ruler')
    .activeOffsetX([-5, 5])
    .failOffsetY([-10, 10])
    .onBegin(() => cancelAnimation(place))
    .onStart(({ translationX }) => {
      grip.set(place.get() - turn * translationX)
      scheduleOnRN(onBegin)
    })
    .onUpdate(({ translationX }) => {
      movedAt.set(ticks())
      place.set(Math.min(Math.max(0, grip.get() + turn * translationX), end))
    })
    .onEnd(({ velocityX }) => {
      // A browser tells nothing of a mouse that stands still, and so the speed that it had before.
      const isStill = ticks() - movedAt.get() > stillness
      const velocity = isStill ? 0 : turn * velocityX
      const glide = withDecay({ velocity, clamp: [0, end] }, () => scheduleOnRN(onEnd, place.get()))
      place.set(glide)
    })
}
