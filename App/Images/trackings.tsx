/** A picture for each kind of entry, on the tint that marks the kind wherever it is shown. */
import { type ReactNode } from 'react'
import { Circle, G, Path, Rect } from 'react-native-svg'

import { type Color, Colors } from '#/shell/theme'

import { Disc, paint } from './Disc'

/**
 * Ink isn't needed, as no shape below names a stroke colour.
 */
const { white, yellow } = paint

/**
 * Exported as bare shapes, so they can be put into a frame other than Disc; that frame then has to
 * supply the stroke. Later shapes cover earlier ones: in pumping the yellow milk repeats the lower
 * corners of the white bottle but starts at 42 instead of 35, which leaves 7 of 17 units white. In
 * contraction the yellow shape shares the curve from 34 47.5 to 36 30 with the white body, so a
 * change to one belongs in both. Bottle and length are drawn upright or level, then turned around
 * the centre, 32 32.
 */
export const trackingPictures = {
  breastfeeding: (
    <>
      <Circle cx={32} cy={8.5} r={3.6} fill={yellow} />
      <Path
        d="M32 25C21 25 14.5 31 13.5 43C13 49.5 16 53 22 53H42C48 53 51 49.5 50.5 43C49.5 31 43 25 32 25Z"
        fill={white}
      />
      <Circle cx={32} cy={18} r={7.5} fill={white} />
      <Path
        d="M26 44C26 39 30 36.5 34 38L45 42.5C50 45 48.5 53 42.5 53H31C27.5 53 26 48 26 44Z"
        fill={yellow}
      />
      <Circle cx={26.5} cy={39} r={5.6} fill={white} />
      <Path d="M19.5 46C20 50 23 53 27 53" />
    </>
  ),
  pumping: (
    <>
      <Path
        d="M14 12C18 17 23 18.5 28 18.5H37A5 5 0 0 1 42 23.5V32H27V26.5C22 26.5 18 28 14 33Z"
        fill={white}
      />
      <Path d="M25 35H44V48A4 4 0 0 1 40 52H29A4 4 0 0 1 25 48Z" fill={white} />
      <Path d="M25 42H44V48A4 4 0 0 1 40 52H29A4 4 0 0 1 25 48Z" fill={yellow} />
      <Rect x={23} y={30} width={23} height={5} rx={2} fill={white} />
    </>
  ),
  bottle: (
    <G transform="rotate(25 32 32)">
      <Path d="M23 28H41V48A5 5 0 0 1 36 53H28A5 5 0 0 1 23 48Z" fill={white} />
      <Path d="M23 38H41V48A5 5 0 0 1 36 53H28A5 5 0 0 1 23 48Z" fill={yellow} />
      <Path
        d="M26.5 23C26.5 19 29 18.5 29.3 14.5A2.7 2.7 0 0 1 34.7 14.5C35 18.5 37.5 19 37.5 23Z"
        fill={white}
      />
      <Rect x={21} y={23} width={22} height={5} rx={2} fill={white} />
      <Path d="M36 33H41M36 43H41" />
    </G>
  ),
  nappy: (
    <>
      <Path
        d="M14.5 18H49.5A3 3 0 0 1 52.5 21V30C46 30.5 42.5 35 41.5 41.5C40.8 46.5 37.5 49 32 49C26.5 49 23.2 46.5 22.5 41.5C21.5 35 18 30.5 11.5 30V21A3 3 0 0 1 14.5 18Z"
        fill={white}
      />
      <Path
        d="M11.5 21.5H18.5A2.2 2.2 0 0 1 18.5 26H11.5ZM52.5 21.5H45.5A2.2 2.2 0 0 0 45.5 26H52.5Z"
        fill={yellow}
      />
      <Path d="M20 32C24.5 34.5 27 38 27.8 43M44 32C39.5 34.5 37 38 36.2 43" />
    </>
  ),
  sleep: (
    <>
      <Path d="M30 14A18.5 18.5 0 1 0 50 36.5A14.5 14.5 0 0 1 30 14Z" fill={yellow} />
      <Path d="M40 14H48L40 23H48M34.5 26H39.5L34.5 32H39.5" />
    </>
  ),
  weight: (
    <>
      <Path d="M22 30H42L46.5 47A3.5 3.5 0 0 1 43 51H21A3.5 3.5 0 0 1 17.5 47Z" fill={white} />
      <Path d="M13 19H51C50.5 26 46 30.5 40 30.5H24C18 30.5 13.5 26 13 19Z" fill={white} />
      <Circle cx={32} cy={40.5} r={6} fill={yellow} />
      <Path d="M32 40.5L34.8 37.8" />
    </>
  ),
  length: (
    <G transform="rotate(-45 32 32)">
      <Rect x={8.5} y={24} width={47} height={16} rx={2.5} fill={yellow} />
      <Path d="M16 24V30M24 24V32.5M32 24V30M40 24V32.5M48 24V30" />
    </G>
  ),
  picture: (
    <>
      <Path
        d="M17 21H23L25.5 17.5A2.5 2.5 0 0 1 27.5 16.5H36.5A2.5 2.5 0 0 1 38.5 17.5L41 21H47A4 4 0 0 1 51 25V43A4 4 0 0 1 47 47H17A4 4 0 0 1 13 43V25A4 4 0 0 1 17 21Z"
        fill={white}
      />
      <Circle cx={32} cy={33.5} r={8} fill={yellow} />
      <Path d="M44.5 26.5H45" />
    </>
  ),
  contraction: (
    <>
      <Circle cx={19} cy={11} r={3.4} fill={yellow} />
      <Path
        d="M19 24.5C17 30.5 16.5 35.5 17.5 42.5C18 46.5 18.5 49 18.5 54H31.5C31.5 51 32 49 34 47.5C42 43.5 42.5 33 36 30C33.5 28.5 32 27 31.5 24.5C30.5 20.5 20.5 20.5 19 24.5Z"
        fill={white}
      />
      <Circle cx={26.5} cy={14} r={6.3} fill={white} />
      <Path
        d="M34 47.5C42 43.5 42.5 33 36 30C29 30 25.5 34 25.5 39C25.5 43.5 29 47.5 34 47.5Z"
        fill={yellow}
      />
      <Path d="M45 33C46.4 36.5 46.4 41 45 44.5M50.5 30C52.8 35.5 52.8 42 50.5 47.5" />
    </>
  ),
} satisfies Record<string, ReactNode>

/**
 * Derived from the pictures, so a new one extends this union, and tints then fails to compile
 * until it has an entry for that kind too.
 */
export type TrackingKind = keyof typeof trackingPictures

/**
 * A tint doesn't identify a kind: weight and picture have the same pair. Length shares its pair
 * with the tools, and contraction shares its own with SelectedDrawing, so a changed colour here
 * may have to change there as well.
 */
const tints: Record<TrackingKind, { light: Color; dark: Color }> = {
  breastfeeding: { light: Colors.rgb_fae7dd, dark: Colors.rgb_ffe0d3 },
  pumping: { light: Colors.rgb_efdae3, dark: Colors.rgb_eecad7 },
  bottle: { light: Colors.rgb_eaf2de, dark: Colors.rgb_eoedcd },
  nappy: { light: Colors.rgb_cdf6f7, dark: Colors.rgb_baf4f5 },
  sleep: { light: Colors.rgb_daeffa, dark: Colors.rgb_bce9fd },
  weight: { light: Colors.rgb_eddced, dark: Colors.rgb_d0b4cd },
  length: { light: Colors.rgb_fdf1d2, dark: Colors.rgb_fbe7c2 },
  picture: { light: Colors.rgb_eddced, dark: Colors.rgb_d0b4cd },
  contraction: { light: Colors.rgb_e0e4e5, dark: Colors.rgb_c2c5c6 },
}

/**
 * A plain function that takes the theme as an argument instead of a hook, so it can be called
 * outside a component too. For sleep with isDark it reads the dark side of that entry, rgb_bce9fd.
 */
export const tintOf = (kind: TrackingKind, isDark: boolean) =>
  tints[kind][isDark ? 'dark' : 'light']

interface Props {
  kind: TrackingKind
  size: number
  /**
   * Chooses the tint alone; the picture keeps its colours in both themes.
   */
  isDark: boolean
}

/**
 * One kind selects both picture and tint, so a caller can't combine those of two kinds. Code that
 * needs just the colour calls tintOf and gets the same result.
 */
export function TrackingDrawing({ kind, size, isDark }: Props) {
  return (
    <Disc size={size} color={tintOf(kind, isDark)}>
      {trackingPictures[kind]}
    </Disc>
  )
}
