/** A speech bubble for each language, with letters that its speakers know at a glance. */
import { Path, Text } from 'react-native-svg'

import { Fonts } from '#/shell/theme'

import { Disc, paint, tints } from './Disc'

// prettier-ignore
const letters: Record<string, string> = {
  ar: 'ع', da: 'Da', nl: 'Nl', en: 'En', fr: 'Fr', de: 'De', it: 'It',
  ja: 'あ', no: 'No', pl: 'Pl', pt: 'Pt', ru: 'Ру', es: 'Es', sv: 'Sv',
}

const { peach, blue, green } = tints

/**
 * A code that is not in `letters` still gets the disc and the bubble, but no text inside.
 */
export function LanguageDrawing(props: { code: string; size: number; isDark: boolean }) {
  const { code, size, isDark } = props
  // The tint follows the place in `letters`, so a language added in the middle shifts the tints
  // after it: `nl` is at 2 and gets green, `en` at 3 gets peach. An unknown code gives -1 % 3 =
  // -1, which finds nothing and falls back to peach.
  const tint = [peach, blue, green][Object.keys(letters).indexOf(code) % 3] ?? peach
  return (
    <Disc size={size} color={isDark ? tint.dark : tint.light}>
      <Path
        d="M20 15H44A8 8 0 0 1 52 23V38A8 8 0 0 1 44 46H31L22 53V46H20A8 8 0 0 1 12 38V23A8 8 0 0 1 20 15Z"
        fill={paint.white}
      />
      <Text
        x={32}
        y={code === 'ar' ? 34 : 37}
        textAnchor="middle"
        fontFamily={Fonts.style.bold_18.fontFamily}
        fontSize={19}
        fill={paint.ink}
        stroke="none"
      >
        {letters[code]}
      </Text>
    </Disc>
  )
}
