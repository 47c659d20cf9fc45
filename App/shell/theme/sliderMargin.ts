import { isIos } from '#/platform/os'

import { moderateScale, verticalScale } from './metrics'

/**
 * Lets the volume slider of a milk container end where its scale does; Android draws it shorter.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function getMargin(value: number): number {
  if (isIos) return 0
  const height = verticalScale(100)
  if (height < 120) return moderateScale(-1)
  if (height < 123) return moderateScale(value <= 20 ? -4 : -5)
  return moderateScale(value <= 10 ? -3.5 : value <= 20 ? -5.2 : -6.9)
}
