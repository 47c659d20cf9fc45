/** A baby in a yellow blanket, as part of a larger picture, and what its people share with each other. */
import { Circle, G, Path } from 'react-native-svg'

import { Colors } from '#/shell/theme'

export const hair = '#7d4c94'
export const skin = Colors.rgb_ffe0d3
/**
 * Spread these before any attribute that should differ: the lock of hair sets its own stroke after
 * them, and the later one wins.
 */
export const features = {
  fill: 'none',
  stroke: '#5a3a66',
  strokeWidth: 2.4,
  strokeLinecap: 'round',
} as const

/** It lies between (112, 328) and (276, 431). */
export function SleepingBaby() {
  // There is no Svg here, so the caller has to bring one and place the baby with a transform. The
  // blanket comes first and the face lies on top, tilted about a point just below its centre so
  // that it hardly shifts.
  return (
    <>
      <Path
        d="M128 338C150 318 176 330 200 342C232 356 262 368 272 388C282 410 262 428 236 430C196 432 150 424 124 398C108 382 112 352 128 338Z"
        fill={Colors.rgb_ffcd00}
      />
      <Path
        d="M176 336C198 354 196 398 158 417M186 392C214 404 244 402 270 390"
        fill="none"
        stroke={Colors.rgb_ECB910}
        strokeWidth={2.4}
        strokeLinecap="round"
      />
      <G transform="rotate(-22 146 364)">
        <BabyFace />
      </G>
    </>
  )
}

/** Round, about (146, 362). */
export function BabyFace() {
  // The avatar in babyPicture.tsx cuts out a field of 70 by 70 around this centre, so the face
  // can't move without that field.
  return (
    <>
      <Circle cx={146} cy={362} r={25} fill={skin} />
      <Path d="M146 337C142 344 147 349 152 346" {...features} stroke={hair} />
      <Path
        d="M132 364C134 367 139 367 141 365M151 365C153 367 158 367 160 364M143 374C145 376 148 376 150 374"
        {...features}
      />
      <G fill={Colors.rgb_e73536} opacity={0.16}>
        <Circle cx={131} cy={371} r={4.5} />
        <Circle cx={161} cy={371} r={4.5} />
      </G>
    </>
  )
}
