/** The slow movements of drawings. The system carries them out, so the app does no work for a frame. */
import { type ViewStyle } from 'react-native'
import { type CSSAnimationProperties } from 'react-native-reanimated'

type Moment = Pick<ViewStyle, 'opacity' | 'transform'>

/** From one moment to the other and back, for ever. */
export function sway(from: Moment, to: Moment, seconds: number): CSSAnimationProperties {
  return {
    animationName: { from, to },
    animationDuration: `${seconds}s`,
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: 'infinite',
    animationDirection: 'alternate',
  }
}

/** Grows and fades, again and again, like a ring on water. */
export function ripple(seconds: number, delay: number): CSSAnimationProperties {
  return {
    animationName: {
      from: { opacity: 1, transform: [{ scale: 0.3 }] },
      to: { opacity: 0, transform: [{ scale: 1 }] },
    },
    animationDuration: `${seconds}s`,
    animationDelay: `${delay}s`,
    animationTimingFunction: 'ease-out',
    animationIterationCount: 'infinite',
    animationFillMode: 'backwards',
  }
}

/** Sideways at an even pace. What looks the same every `distance` never comes to an end. */
export function drift(distance: number, seconds: number): CSSAnimationProperties {
  return {
    animationName: {
      from: { transform: [{ translateX: 0 }] },
      to: { transform: [{ translateX: distance }] },
    },
    animationDuration: `${seconds}s`,
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  }
}
