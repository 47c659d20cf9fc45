/**
 * Sizes in proportion to the window, drawn for one of 350 by 680. They are fixed when the app
 * starts and don't follow a later change of the window.
 */
import { Dimensions } from 'react-native'

const reference = { width: 350, height: 680 }
const { width, height } = Dimensions.get('window')

/** In full proportion to the window's width. */
export function scale(size: number): number {
  return (width / reference.width) * size
}

/** In full proportion to the window's height. */
export function verticalScale(size: number): number {
  return (height / reference.height) * size
}

/** Part of the way to `scale`: half by default, so that large phones show more and not only bigger. */
export function moderateScale(size: number, factor = 0.5): number {
  return size + (scale(size) - size) * factor
}

const heights = [15, 18, 50, 100] as const

const sizes = [
  2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 14, 15, 16, 18, 20, 22, 24, 25, 27, 30, 33, 34, 35, 38, 40, 45,
  48, 50, 55, 56, 60, 65, 70, 75, 78, 80, 88, 95, 98, 100, 110, 120, 130, 150, 220, 230, 250, 260,
  295, 300, 330, 400,
] as const

const negativeSizes = [10, 23, 35, 42] as const

type Scaled<Size extends number, Ending extends string = ''> = {
  readonly [Key in `_${Size}${Ending}`]: number
}

function scaleEach<Size extends number, Ending extends string = ''>(
  list: readonly Size[],
  scaled: (size: number) => number,
  ending?: Ending,
) {
  const entries = list.map((size) => [`_${size}${ending ?? ''}`, scaled(size)])
  return Object.fromEntries(entries) as Scaled<Size, Ending>
}

export const Metrics = {
  /** Of the phone held upright, however it was held at the start. */
  screenWidth: Math.min(width, height),
  screenHeight: Math.max(width, height),
  verticalScale: scaleEach(heights, verticalScale),
  /** `_10` is 10 scaled, `_10n` is −10 scaled. */
  moderateScale: {
    ...scaleEach(sizes, (size) => moderateScale(size)),
    ...scaleEach(negativeSizes, (size) => moderateScale(-size), 'n'),
  },
  percentage: { _80: '80%', _85: '85%', _100: '100%' },
} as const
