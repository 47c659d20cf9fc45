import Animated, { useReducedMotion } from 'react-native-reanimated'

import { useAppearance } from '#/components/appearance'
import { sway } from '#/Images/motion'
import { PumpDrawing } from '#/Images/pumps/PumpDrawing'

import { deviceImage } from './pumpModels'

interface Props {
  /** A model's key, or a pump's name. */
  name: string
  size: number
  /** Lets the models move that have an animation. */
  animated?: boolean
}

const pumping = sway({ transform: [{ scale: 1 }] }, { transform: [{ scale: 0.95 }] }, 1.1)

export function PumpPicture({ name, size, animated }: Props) {
  const { isDark } = useAppearance()
  const isStill = useReducedMotion()
  const { model, isAnimated } = deviceImage(name, animated && !isStill)
  const drawing = <PumpDrawing model={model} size={size} isDark={isDark} />
  return isAnimated ? <Animated.View style={pumping}>{drawing}</Animated.View> : drawing
}
