/*
 * Draws a moon as two circles around one centre, with five faint spots on top. It returns bare SVG
 * shapes, so it has to be rendered inside an Svg, as StartScene does through Picture.
 */
import { Circle, Defs, G, LinearGradient, RadialGradient, Stop } from 'react-native-svg'

import { Colors } from '#/shell/theme'

/** A low, full moon in its glow. */
export function Moon() {
  // The glow starts to fade at 0.55 of its radius of 190, about 105, which is hidden under the
  // disc of 130.
  return (
    <>
      <Defs>
        <RadialGradient id="glow" cx="50%" cy="50%" r="50%">
          <Stop offset={0.55} stopColor={Colors.white} stopOpacity={0.8} />
          <Stop offset={1} stopColor={Colors.white} stopOpacity={0} />
        </RadialGradient>
        <LinearGradient id="moon" x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor={Colors.white} />
          <Stop offset={1} stopColor={Colors.rgb_feeb99} />
        </LinearGradient>
      </Defs>
      <Circle cx={195} cy={262} r={190} fill="url(#glow)" />
      <Circle cx={195} cy={262} r={130} fill="url(#moon)" />
      <G fill={Colors.rgb_ECB910} opacity={0.12}>
        <Circle cx={112} cy={232} r={15} />
        <Circle cx={128} cy={272} r={8} />
        <Circle cx={284} cy={226} r={20} />
        <Circle cx={264} cy={182} r={9} />
        <Circle cx={150} cy={170} r={10} />
      </G>
    </>
  )
}
