/** The pictures of the article lists and the questionnaires. */
import { type ReactNode } from 'react'
import { Circle, Path, Rect } from 'react-native-svg'

import { Colors } from '#/shell/theme'

import { Disc, paint } from './Disc'

const { white, yellow } = paint

/**
 * With "satisfies" the entries are checked but the exact keys are kept. A plain Record type would
 * turn the kind below into any string, and a misspelt one would leave the disc empty without an
 * error.
 */
const pictures = {
  articles: (
    <>
      <Path d="M32 21C27 17.5 20 17 13.5 18.5V44C20 42.5 27 43 32 46.5Z" fill={white} />
      <Path d="M32 21C37 17.5 44 17 50.5 18.5V44C44 42.5 37 43 32 46.5Z" fill={yellow} />
      <Path d="M19 25.5C21.5 25.3 24 25.6 26.5 26.5M19 32C21.5 31.8 24 32.1 26.5 33" />
    </>
  ),
  favourites: (
    <>
      <Rect x={16} y={13} width={28} height={36} rx={3.5} fill={white} />
      <Path d="M22 22H38M22 28H32" />
      <Path
        d="M41 52C34.5 47 31 43.5 31 39A5.4 5.4 0 0 1 41 36.5A5.4 5.4 0 0 1 51 39C51 43.5 47.5 47 41 52Z"
        fill={yellow}
      />
    </>
  ),
  breastfeedingConfidence: (
    <Path
      d="M32 13L37.6 24.8L50.5 26.5L41 35.5L43.4 48.3L32 42L20.6 48.3L23 35.5L13.5 26.5L26.4 24.8Z"
      fill={yellow}
    />
  ),
  contentPersonalization: (
    <>
      <Path d="M16 21H48M16 32H48M16 43H48" />
      <Circle cx={25} cy={21} r={4.5} fill={yellow} />
      <Circle cx={40} cy={32} r={4.5} fill={white} />
      <Circle cx={29} cy={43} r={4.5} fill={yellow} />
    </>
  ),
  success: (
    <>
      <Circle cx={32} cy={32} r={19} fill={yellow} />
      <Path d="M23.5 32.5L29.5 38.5L41 26" />
    </>
  ),
} satisfies Record<string, ReactNode>

interface Props {
  kind: keyof typeof pictures
  size: number
  isDark: boolean
}

/**
 * Unlike the checklists, all kinds share one disc colour for each theme, so an entry holds nothing
 * but its shapes. They rely on the disc for ink and line, and a filled circle hides the line
 * beneath it, as with the knobs of contentPersonalization.
 */
export function ContentDrawing({ kind, size, isDark }: Props) {
  return (
    <Disc size={size} color={isDark ? Colors.rgb_ffe0d3 : Colors.rgb_fae7dd}>
      {pictures[kind]}
    </Disc>
  )
}
