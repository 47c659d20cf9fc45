/** The app's look: every screen takes its colours, type styles and sizes from here. */
import { Constants } from '#/shell/constants'

import { ApplicationStyles } from './applicationStyles'
import { Colors } from './colors'
import { Fonts } from './fonts'
import { Metrics } from './metrics'

export { type Color } from './colors'
export { loadFonts } from './loadFonts'
export { moderateScale, scale, verticalScale } from './metrics'
export { getMargin } from './sliderMargin'
export { ApplicationStyles, Colors, Constants, Fonts, Metrics }

/** Kept for the maker, who named it; the app doesn't use it yet. */
export const Theme = { ApplicationStyles, Colors, Constants, Fonts, Metrics } as const
