/** The app's mark, a drop with a heart, alone and as the icon that the phone shows. */
import { type ColorValue } from 'react-native'
import Svg, { Defs, LinearGradient, Path, Rect, Stop } from 'react-native-svg'

const drop =
  'M12 1.8C12 1.8 4.2 10 4.2 15A7.8 7.8 0 0 0 19.8 15C19.8 10 12 1.8 12 1.8Z' +
  'M12 19.2L11.3 18.6C9.1 16.6 7.7 15.4 7.7 13.8A2.3 2.3 0 0 1 10 11.5C10.8 11.5 11.5 11.9 12 12.5' +
  'C12.5 11.9 13.2 11.5 14 11.5A2.3 2.3 0 0 1 16.3 13.8C16.3 15.4 14.9 16.6 12.7 18.6Z'

export function LogoDrawing({ size, color }: { size: number; color: ColorValue }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24">
      <Path d={drop} fill={color} fillRule="evenodd" />
    </Svg>
  )
}

/** Square: whoever shows it clips its corners. */
export function AppIcon({ size }: { size: number }) {
  return (
    <Svg width={size} height={size} viewBox="-6 -6 36 36">
      <Defs>
        <LinearGradient id="appIcon" x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor="#ffdc4a" />
          <Stop offset="1" stopColor="#fdbd00" />
        </LinearGradient>
      </Defs>
      <Rect x="-6" y="-6" width="36" height="36" fill="url(#appIcon)" />
      <Path d={drop} fill="white" fillRule="evenodd" />
    </Svg>
  )
}
