/**
 * A model's motor unit, large, with a number at each of its controls. Which controls a model has, where they
 * are and what they are called is our guess, until the maker has checked it.
 */
import { type ReactNode } from 'react'
import Svg, { Circle, G, Path, Text } from 'react-native-svg'

import { type PumpModelKey } from '#/shell/pumps'
import { Fonts } from '#/shell/theme'

import { line, paint } from '../Disc'

import { at, cupWithMotor, motors } from './parts'

type Control = 'display' | 'power' | 'letdown' | 'vacuum' | 'milk_level'

/** A line leads from the control's edge to its number, in the coordinates of the unit. */
type Mark = [control: Control, x: number, y: number, numberX: number, numberY: number]

interface Panel {
  unit: ReactNode
  /** How far the unit's middle is above its foot. */
  middle: number
  marks: Mark[]
}

const threeButtons = (y: number): Mark[] => [
  ['power', -10, y, -14, 10],
  ['letdown', 0, y, 0, 10],
  ['vacuum', 10, y, 14, 10],
]

const calyra: Panel = {
  unit: motors.calyra,
  middle: 24,
  marks: [
    ['display', 7.5, -33.5, 26, -33.5],
    ['power', -3.4, -20, -26, -20],
    ['vacuum', 6, -9, 26, -9],
  ],
}
const tavlo: Panel = {
  unit: motors.tavlo,
  middle: 20,
  marks: [
    ['letdown', -12, -20, -29, -20],
    ['vacuum', 5, -25, 29, -25],
  ],
}
const round: Panel = {
  unit: motors.round,
  middle: 17,
  marks: [
    ['power', 0, -22, 0, -44],
    ['vacuum', 13.5, -17, 28, -17],
  ],
}
const strideoProPlus: Panel = {
  unit: motors.strideoProPlus,
  middle: 18,
  marks: [['display', 0, -29, 0, -46], ...threeButtons(-5)],
}

const panels: Partial<Record<PumpModelKey, Panel>> = {
  Verdane: {
    unit: motors.verdane,
    middle: 19,
    marks: [['display', 0, -29, 0, -47], ...threeButtons(-6.4)],
  },
  OrrinTavlo: tavlo,
  OrrinTavloHF: tavlo,
  UnaroHandsfree: round,
  BivraHandsfree: round,
  Strideo: { unit: motors.strideo, middle: 6, marks: threeButtons(-9.4) },
  StrideoPro: {
    unit: motors.strideoPro,
    middle: 16,
    marks: [['display', 0, -26, 0, -42], ...threeButtons(-5.9)],
  },
  StrideoProPlus: strideoProPlus,
  StrideoProPlusHF: strideoProPlus,
  Glimra: {
    unit: cupWithMotor,
    middle: 0,
    marks: [
      ['power', 3.2, -12, 27, -20],
      ['milk_level', -8, 14, -27, 22],
    ],
  },
}

const panelOf = (model: PumpModelKey) => panels[model] ?? calyra

/** In the order of their numbers. */
export const controlsOf = (model: PumpModelKey) => panelOf(model).marks.map(([control]) => control)

export function FrontPanelDrawing({ model, size }: { model: PumpModelKey; size: number }) {
  const { unit, middle, marks } = panelOf(model)
  const { fontFamily, fontWeight } = Fonts.style.bold_16
  return (
    <Svg aria-hidden width={size} height={size} viewBox={`-38 ${-38 - middle} 76 76`}>
      <G fill="none" stroke={paint.ink} {...line} strokeWidth={0.9}>
        {unit}
      </G>
      {marks.map(([control, x, y, numberX, numberY], index) => (
        <G key={control}>
          <Path d={`M${x} ${y}L${numberX} ${numberY}`} stroke={paint.ink} strokeWidth={0.4} />
          {at(
            numberX,
            numberY,
            <>
              <Circle r={3.8} fill={paint.ink} />
              <Text
                y={1.6}
                textAnchor="middle"
                fontSize={4.6}
                fill={paint.white}
                {...{ fontFamily, fontWeight }}
              >
                {index + 1}
              </Text>
            </>,
          )}
        </G>
      ))}
    </Svg>
  )
}
