/** A picture for each pump model, on a field of 128 by 128: finer than the small pictures, as it is shown large. */
import { type ReactNode } from 'react'
import Svg, { Circle, G, Path, Rect } from 'react-native-svg'

import { type PumpModelKey } from '#/shell/pumps'
import { Colors } from '#/shell/theme'

import { line, paint } from '../Disc'

import { at, bottleWithShield, cup, cupWithMotor, motors } from './parts'

const { white, yellow } = paint

/**
 * The tube is painted first so that the bottle and the motor cover its ends. It stops at y = 80,
 * while a motor standing at 97 with a height of 32 reaches up to 65, so the end is hidden. A motor
 * lower than 17 would leave a gap.
 */
const withBottle = (motor: ReactNode) => (
  <>
    <Path d="M53 45H64C78 45 85 52 85 80" />
    {at(44, 97, bottleWithShield)}
    {at(85, 97, motor)}
  </>
)

/**
 * The tube starts at y = 52, just inside the top of the cup, which is at 75 - 24 = 51.
 */
const withOneCup = (motor: ReactNode) => (
  <>
    <Path d="M44 52C46 26 87 26 87 82" />
    {at(44, 75, cup)}
    {at(87, 97, motor)}
  </>
)

/**
 * The second cup overlaps the first and is painted after it, so it lies in front. The tube is
 * drawn to the upper cup only.
 */
const withTwoCups = (motor: ReactNode) => (
  <>
    <Path d="M56 27C62 14 88 22 88 82" />
    {at(56, 50, cup)}
    {at(39, 76, cup)}
    {at(87, 98, motor)}
  </>
)

/**
 * A full record, unlike the panels of `FrontPanelDrawing`: a new model key does not compile until
 * it has a picture here.
 */
const pictures: Record<PumpModelKey, ReactNode> = {
  Verdane: withBottle(motors.verdane),
  CalyraPliva: withBottle(motors.calyra),
  Handsfree: withTwoCups(motors.calyra),
  OrrinTavlo: withBottle(motors.tavlo),
  OrrinTavloHF: withTwoCups(motors.tavlo),
  UnaroHandsfree: withOneCup(motors.round),
  BivraHandsfree: withTwoCups(motors.round),
  Strideo: withTwoCups(motors.strideo),
  StrideoPro: withBottle(motors.strideoPro),
  StrideoProPlus: withBottle(motors.strideoProPlus),
  StrideoProPlusHF: withTwoCups(motors.strideoProPlus),
  Glimra: (
    <>
      <G transform="translate(79 55) rotate(12) scale(1.25)">{cupWithMotor}</G>
      <G transform="translate(51 74) rotate(-8) scale(1.25)">{cupWithMotor}</G>
    </>
  ),
  Sorvena: (
    <G transform="translate(63 105) scale(1.15)">
      {bottleWithShield}
      <Path
        d="M-3 -57C-3 -67 12 -69 18 -58C23 -49 28 -36 29 -25A3.5 3.5 0 0 1 22.5 -23.5C19 -35 15 -47 8 -55Z"
        fill={yellow}
      />
    </G>
  ),
  Kinvo: (
    <>
      <Path d="M53 98H79L83 106H49Z" fill={white} />
      <Path
        d="M38 44L62 19C62 31 66 36 72 42C76 47 75 52 79 59C83 66 87 71 87 80C87 92 78 99 66 99S45 92 45 80C45 68 57 63 57 53C57 46 49 43 38 44Z"
        fill={white}
      />
      <Path d="M45 80Q55.5 75.5 66 80T87 80C87 92 78 99 66 99S45 92 45 80Z" fill={yellow} />
    </>
  ),
  CalyraMini: (
    <G transform="translate(63 107) scale(1.15)">
      {bottleWithShield}
      <Rect x={-4} y={-70} width={29} height={23} rx={9} fill={yellow} />
      <Circle cx={10.5} cy={-58.5} r={4} fill={white} />
    </G>
  ),
}

interface Props {
  model: PumpModelKey
  size: number
  isDark: boolean
}

export function PumpDrawing({ model, size, isDark }: Props) {
  // `strokeWidth` stands after the spread of `line` and so replaces the width in it. Widths are in
  // units of the 128 field and grow with the drawing: at size 256, 1.8 becomes 3.6. A size of
  // exactly 120 still gets the ordinary width.
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 128 128">
      <Circle cx={64} cy={64} r={64} fill={isDark ? Colors.rgb_fbe7c2 : Colors.rgb_fdf1d2} />
      <G fill="none" stroke={paint.ink} {...line} strokeWidth={size > 120 ? 1.8 : line.strokeWidth}>
        {pictures[model]}
      </G>
    </Svg>
  )
}
