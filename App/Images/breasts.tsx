/** The two sides of a feed: a drop that leans outwards, with the side's letter. */
import { G, Path, Text } from 'react-native-svg'

import { Colors, Fonts } from '#/shell/theme'

import { Disc, paint } from './Disc'

const letters: Readonly<Record<string, { left: string; right: string }>> = {
  fr: { left: 'G', right: 'D' },
  it: { left: 'S', right: 'D' },
  pt: { left: 'E', right: 'D' },
  es: { left: 'I', right: 'D' },
  ru: { left: 'Л', right: 'П' },
  sv: { left: 'V', right: 'H' },
  // Both words begin with the same letter.
  ar: { left: 'أيسر', right: 'أيمن' },
  pl: { left: 'L', right: 'P' },
}

/**
 * For every language that has no entry above, such as 'en'.
 */
const shared = { left: 'L', right: 'R' }

/**
 * The drop turns about (32, 32), but its wide part is centred 5.5 lower. A turn of 30 degrees
 * moves that part 2.75 to the left, to about 29, and the letter has to follow it there. The right
 * side mirrors this, at 35.
 */
const places = {
  left: { turn: 30, centre: 29 },
  right: { turn: -30, centre: 35 },
}

interface Props {
  side: 'left' | 'right'
  /** Of two letters. */
  language: string
  size: number
  isDark: boolean
}

export function BreastDrawing({ side, language, size, isDark }: Props) {
  const { turn, centre } = places[side]
  const letter = (letters[language] ?? shared)[side]
  // A whole word, as in Arabic, is set at 12 instead of 23 to fit the drop, and its baseline is 3
  // higher to keep the smaller text in the middle.
  const isWord = letter.length > 1
  return (
    <Disc size={size} color={isDark ? Colors.rgb_ffe0d3 : Colors.rgb_fae7dd}>
      <G transform={`rotate(${turn} 32 32)`}>
        <Path
          d="M32 8.5C32 8.5 13 25 13 37.5A19 17.5 0 0 0 51 37.5C51 25 32 8.5 32 8.5Z"
          fill={paint.yellow}
        />
      </G>
      <Text
        x={centre}
        y={isWord ? 41 : 44}
        textAnchor="middle"
        fontFamily={Fonts.style.bold_22.fontFamily}
        fontSize={isWord ? 12 : 23}
        fill={paint.ink}
        stroke="none"
      >
        {letter}
      </Text>
    </Disc>
  )
}
