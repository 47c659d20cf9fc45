/** What was in the nappy. */
import { Path } from 'react-native-svg'

import { choiceLook, Disc } from './Disc'

/**
 * The outline comes first and the detail second; `nappyOutline` and `NappyDrawing` both depend on
 * that order. `both` joins the drop and the heap as two closed shapes in one string, so that it
 * can be filled, or handed out as a bare shape, like the others.
 */
const outlines = {
  pee: [
    'M32 12C32 12 18.5 27 18.5 37.5A13.5 13.5 0 0 0 45.5 37.5C45.5 27 32 12 32 12Z',
    'M25 38A7 7 0 0 0 30.5 44.5',
  ],
  poo: [
    'M31 11C37.5 12.5 40 17 38 22.5C43 23 45.5 28 43 32.5C48 33 51 36.5 51 41C51 46 47.5 49.5 42.5 49.5H21.5C16.5 49.5 13 46 13 41C13 36.5 16 33 21 32.5C18.5 27.5 21.5 23 26.5 22.5C31.5 22 33 17 31 11Z',
    'M38 22.5C36.5 25 33.5 26 30.5 26M43 32.5C40 36 34 37 28 37',
  ],
  both: [
    'M21 12C21 12 12 22 12 29A9 9 0 0 0 30 29C30 22 21 12 21 12ZM39 22.5C43.5 23.5 45 27 43.8 30.5C47.5 31 49 34.5 47.5 37.5C51 38 53 40.5 53 43.5C53 47.5 50.5 50 47 50H31.5C28 50 25.5 47.5 25.5 43.5C25.5 40.5 27.5 38 31 37.5C29.5 34 31.5 31 35 30.5C38.5 30 40.2 27 39 22.5Z',
    'M43.8 30.5C42.8 32.2 40.5 33 38 33M47.5 37.5C45.5 40 41 40.8 36.5 40.8',
  ],
} as const

export type NappyKind = keyof typeof outlines

/** The bare shape, for a mark too small for more. */
export const nappyOutline = (kind: NappyKind) => outlines[kind][0]

interface Props {
  kind: NappyKind
  size: number
  isChosen: boolean
  isDark: boolean
}

export function NappyDrawing({ kind, size, isChosen, isDark }: Props) {
  // The look depends only on choice and theme, never on the kind, so the three drawings stay alike
  // side by side.
  const { disc, ink, fill } = choiceLook(isChosen, isDark)
  const [outline, detail] = outlines[kind]
  return (
    <Disc size={size} color={disc} ink={ink}>
      <Path d={outline} fill={fill} />
      <Path d={detail} />
    </Disc>
  )
}
