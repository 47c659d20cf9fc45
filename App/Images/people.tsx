/** Stands for a member of the family who has no photo, or for all of them. */
import { Circle, Path } from 'react-native-svg'

import { Colors } from '#/shell/theme'

import { Disc, paint } from './Disc'

const { white, yellow } = paint

/**
 * Shared by `mother` and `caregiver`, which differ in fill and in the circle above the mother's
 * head.
 */
const shoulders = 'M16 51C16 41 23 36 32 36C41 36 48 41 48 51Z'

/**
 * The order is the depth: in `everyone` the white figure is painted first, so the yellow one
 * stands in front of it.
 */
const pictures = {
  mother: (
    <>
      <Circle cx={32} cy={11.5} r={4.2} fill={yellow} />
      <Path d={shoulders} fill={yellow} />
      <Circle cx={32} cy={24} r={9} fill={white} />
    </>
  ),
  caregiver: (
    <>
      <Path d={shoulders} fill={white} />
      <Circle cx={32} cy={23} r={9} fill={white} />
    </>
  ),
  everyone: (
    <>
      <Path d="M29 45C29 37 34 33 41 33C48 33 53 37 53 45Z" fill={white} />
      <Circle cx={41} cy={22.5} r={6.5} fill={white} />
      <Path d="M12 49C12 41 17.5 37 25 37C32.5 37 38 41 38 49Z" fill={yellow} />
      <Circle cx={25} cy={26} r={7} fill={white} />
    </>
  ),
}

/**
 * Needs a colour for each key of `pictures`, or `tints[kind]` does not compile. The theme plays no
 * part here.
 */
const tints = {
  mother: Colors.rgb_fae7dd,
  caregiver: Colors.rgb_daeffa,
  everyone: Colors.rgb_fdf1d2,
}

export function PersonDrawing({ kind, size }: { kind: keyof typeof pictures; size: number }) {
  return (
    <Disc size={size} color={tints[kind]}>
      {pictures[kind]}
    </Disc>
  )
}
