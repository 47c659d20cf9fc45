/** The pictures of the More tab's rows, by the kind of row. */
import { type ReactNode } from 'react'
import { Circle, Path } from 'react-native-svg'

import { type Color, Colors } from '#/shell/theme'

import { Disc, paint } from './Disc'
import { TrackingDrawing } from './trackings'

const { white, yellow } = paint

interface Picture {
  light: Color
  dark: Color
  shapes: ReactNode
}

const pictures: Partial<Record<string, Picture>> = {
  motherInformation: {
    light: Colors.rgb_fae7dd,
    dark: Colors.rgb_ffe0d3,
    shapes: (
      <>
        <Circle cx={32} cy={12.5} r={4} fill={yellow} />
        <Path d="M16.5 51C17 42 23 37 32 37C41 37 47 42 47.5 51Z" fill={yellow} />
        <Circle cx={32} cy={25} r={9.5} fill={white} />
        <Path d="M23 23C27 23 30.5 21.5 32 18.5C33.5 21.5 37 23 41 23" />
      </>
    ),
  },
  babyInformation: {
    light: Colors.rgb_daeffa,
    dark: Colors.rgb_bce9fd,
    shapes: (
      <>
        <Circle cx={15.5} cy={34} r={4} fill={yellow} />
        <Circle cx={48.5} cy={34} r={4} fill={yellow} />
        <Circle cx={32} cy={33} r={16.5} fill={white} />
        <Path d="M32 16.5C29 19 29.5 23.5 33.5 23.5M25.5 32V32.5M38.5 32V32.5M27 39.5C29.5 42.5 34.5 42.5 37 39.5" />
      </>
    ),
  },
  caregiversInformation: {
    light: Colors.rgb_eaf2de,
    dark: Colors.rgb_eoedcd,
    shapes: (
      <>
        <Path d="M30 45C30.5 37 34.5 32.5 41 32.5C47.5 32.5 51.5 37 52 45Z" fill={white} />
        <Circle cx={41} cy={22} r={6.5} fill={white} />
        <Path d="M13 49C13.5 40.5 18 36 25.5 36C33 36 37.5 40.5 38 49Z" fill={yellow} />
        <Circle cx={25.5} cy={25} r={7.5} fill={white} />
      </>
    ),
  },
}

interface Props {
  /** A kind without a picture shows nothing. */
  kind: string
  size: number
  isDark: boolean
}

export function MenuDrawing({ kind, size, isDark }: Props) {
  if (kind === 'pumpSettings') return <TrackingDrawing kind="pumping" size={size} isDark={isDark} />
  const picture = pictures[kind]
  if (!picture) return null
  return (
    <Disc size={size} color={isDark ? picture.dark : picture.light}>
      {picture.shapes}
    </Disc>
  )
}
