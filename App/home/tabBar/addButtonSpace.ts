import { verticalScale } from '#/shell/theme'

export const addButtonSize = 65

/** How far the add button reaches up into the screen of a tab. */
export const addButtonSpace = addButtonSize + verticalScale(20)
