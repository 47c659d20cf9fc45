/** A mother with her sleeping baby. Her shawl runs out into the hills around her. */
import { Circle, Defs, Ellipse, G, LinearGradient, Path, Stop } from 'react-native-svg'

import { Colors } from '#/shell/theme'

import { features, hair, skin, SleepingBaby } from '../SleepingBaby'

/**
 * Returns bare shapes, so it has to be placed inside an `Svg`. The order makes the depth: back
 * hair, shawl, head, baby, hand, sleeve. The hair and `Head` share the `bowed` transform but are
 * painted separately, because the shawl must cover the one and lie behind the other.
 */
export function Figure() {
  // The gradients use the drawing's own coordinates: the middle stop of the shawl lies at y = 384,
  // and below 478 the last colour simply goes on. Moving the shawl therefore means moving its
  // gradient as well.
  return (
    <>
      <Defs>
        <LinearGradient id="shawl" gradientUnits="userSpaceOnUse" x1={0} y1={290} x2={0} y2={478}>
          <Stop offset={0} stopColor={Colors.rgb_d0b4cd} />
          <Stop offset={0.5} stopColor={Colors.rgb_d0b4cd} stopOpacity={0.8} />
          <Stop offset={1} stopColor={Colors.rgb_ffe0d3} />
        </LinearGradient>
        <LinearGradient id="sleeve" gradientUnits="userSpaceOnUse" x1={0} y1={335} x2={0} y2={410}>
          <Stop offset={0} stopColor={Colors.rgb_d0b4cd} />
          <Stop offset={1} stopColor="#c8a4c4" />
        </LinearGradient>
      </Defs>
      <G transform={bowed}>
        <Path
          d="M152 236C148 196 170 177 198 177C228 177 250 198 248 238C247 258 252 268 253 276C254 286 240 288 228 287C216 286 206 284 197 284C166 284 153 262 152 236Z"
          fill={hair}
        />
      </G>
      <Path
        d="M188 288C150 292 120 312 104 356C86 404 60 446 -10 464C-60 474 -110 478 -160 480V520H550V480C500 478 450 474 400 464C330 446 304 404 288 356C272 312 238 292 188 288Z"
        fill="url(#shawl)"
      />
      <G transform={bowed}>
        <Head />
      </G>
      <SleepingBaby />
      <Ellipse cx={171} cy={431} rx={18} ry={12.5} fill={skin} transform="rotate(14 171 431)" />
      <Path
        d="M270 350C297 392 294 428 262 437C236 445 214 443 196 438"
        fill="none"
        stroke="url(#sleeve)"
        strokeWidth={34}
        strokeLinecap="round"
      />
    </>
  )
}

/** Towards the baby. */
const bowed = 'translate(-1 2) rotate(-12 194 292)'

/**
 * Drawn upright; the caller tilts it by 12 degrees around (194, 292), near the foot of the neck.
 * The bun and the neck come before the face, which covers their edges, and the front hair after
 * it.
 */
function Head() {
  return (
    <>
      <Circle cx={218} cy={166} r={18} fill={hair} />
      <Path d="M181 258H209V294C206 308 185 308 181 294Z" fill="#f8d2c3" />
      <Path
        d="M159 236C159 262 174 276 194 276C214 276 230 262 230 236C230 210 159 210 159 236Z"
        fill={skin}
      />
      <Path
        d="M156 244C150 204 174 187 200 188C229 189 242 214 233 248C231 228 218 214 203 209C190 221 167 224 156 244Z"
        fill={hair}
      />
      <Path
        d="M166 245C169 250 177 251 181 247M196 248C200 252 208 251 211 246M182 262C186 265.5 192 265.5 195 263"
        {...features}
      />
      <G fill={Colors.rgb_e73536} opacity={0.13}>
        <Circle cx={167} cy={257} r={6} />
        <Circle cx={211} cy={258} r={6} />
      </G>
    </>
  )
}
