/** How a session went. */
import { type ColorValue } from 'react-native'
import Svg, { Circle, Path } from 'react-native-svg'

/**
 * Each begins with its own M, so that it can be joined to the path of the eyes. The middle point
 * lies below the ends for a smile and above them for a frown.
 */
const mouths = { good: 'M8 14Q12 18.5 16 14', bad: 'M8.5 16.2Q12 12.8 15.5 16.2' }

interface Props {
  mood: keyof typeof mouths
  size: number
  color: ColorValue
}

export function FaceDrawing({ mood, size, color }: Props) {
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 24 24" fill="none" stroke={color}>
      <Circle cx={12} cy={12} r={10} strokeWidth={1.8} />
      <Path d={`M9 9V10M15 9V10${mouths[mood]}`} strokeWidth={1.8} strokeLinecap="round" />
    </Svg>
  )
}
