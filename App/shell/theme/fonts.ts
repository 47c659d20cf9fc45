import { boldFamily, regularFamily } from './fontFamilies'
import { fontWeights } from './fontFiles'

const size = {
  s8: 8,
  s12: 12,
  s14: 14,
  s15: 15,
  s16: 16,
  s17: 17,
  s18: 18,
  s20: 20,
  s22: 22,
  s25: 25,
  s32: 32,
} as const

/**
 * The weights are those of the cuts, and change nothing about them. They are for the scripts that the
 * cuts lack, such as Arabic, which the system draws in its own typeface. From 700 on, Android would
 * look for another cut of the family, find none, and take its own typeface for all of the text.
 */
const bold = (fontSize: number) =>
  ({
    fontFamily: boldFamily,
    fontWeight: fontWeights['FuturaSBLunova-DemiBold'],
    fontSize,
  }) as const
const regular = (fontSize: number) =>
  ({
    fontFamily: regularFamily,
    fontWeight: fontWeights['FuturaSBLunova-Book'],
    fontSize,
  }) as const

/** Type styles: a cut and a size. Screens add colour, alignment and spacing. */
export const Fonts = {
  size,
  style: {
    bold_8: bold(size.s8),
    bold_12: bold(size.s12),
    bold_14: bold(size.s14),
    bold_15: bold(size.s15),
    bold_16: bold(size.s16),
    bold_17: bold(size.s17),
    bold_18: bold(size.s18),
    bold_20: bold(size.s20),
    bold_22: bold(size.s22),
    bold_25: bold(size.s25),
    bold_32: bold(size.s32),
    regular_12: regular(size.s12),
    regular_14: regular(size.s14),
    regular_15: regular(size.s15),
    regular_16: regular(size.s16),
    regular_17: regular(size.s17),
    regular_18: regular(size.s18),
    regular_22: regular(size.s22),
  },
} as const
