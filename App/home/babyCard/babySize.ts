/** What the baby, or in its first months its stomach, is as large as. */
import { type TextKey } from '#/i18n'
import { type SizeObject } from '#/Images/sizes'
import { formatDate, toDate } from '#/shell/dates'

import { addMonths, daysSince } from './calendarAge'

/**
 * The limit is inclusive, and the first row that fits wins, so the rows of a table must stay in
 * ascending order.
 */
type Row = readonly [upTo: number, SizeObject, TextKey]

/**
 * The name is a translation key, not text to display. isBorn tells which table the row came from.
 */
export interface BabySize {
  isBorn: boolean
  object: SizeObject
  name: TextKey
}

/** By whole weeks before the due date. */
const unborn: readonly Row[] = [
  [3, 'fullTermBaby', 'my_baby.full_term_baby_size'],
  [7, 'cat', 'my_baby.cat'],
  [11, 'chair', 'my_baby.seat_height_of_a_chair'],
  [13, 'largeBottle', 'my_baby.2L/'],
  [15, 'laptop', 'my_baby.laptop'],
  [17, 'magazine', 'my_baby.magayine'],
  [19, 'spaghetti', 'my_baby.spaghetti'],
  [20, 'kitchenPaper', 'my_baby.kitchen_paper'],
  [21, 'smartphone', 'my_baby.smartphone'],
  [22, 'pen', 'my_baby.pen'],
  [23, 'handCream', 'my_baby.hand_cream'],
  [24, 'popsicle', 'my_baby.popsicle'],
  [25, 'highlighter', 'my_baby.highlighter'],
  [26, 'creditCard', 'my_baby.credit_card'],
  [27, 'nailPolish', 'my_baby.nail_polish'],
  [28, 'ladybug', 'my_baby.lipstick'],
  [29, 'hairpin', 'my_baby.hairpin'],
  [30, 'earphones', 'my_baby.earphone'],
  [31, 'button', 'my_baby.button'],
  [32, 'fingerNail', 'my_baby.finger_nail'],
  [33, 'ladybug', 'my_baby.lady_bug'],
  [34, 'rice', 'my_baby.rice'],
  [35, 'linseed', 'my_baby.linen_seed'],
  [36, 'chiaSeed', 'my_baby.chia_seed'],
  [38, 'snowCrystal', 'my_baby.snow_crystal'],
]

/** By days since the birth. */
const stomachs: readonly Row[] = [
  [2, 'cherry', 'my_baby.size_of_cherry'],
  [6, 'walnut', 'my_baby.size_of_walnut'],
  [9, 'apricot', 'my_baby.size_of_apricot'],
  [Infinity, 'lemon', 'my_baby.size_of_lemon'],
]

/** Nothing earlier than 38 weeks before the due date, nor later than six months after the birth. */
export function getBabySize(birthday: string, now: number): BabySize | undefined {
  // The day of birth itself is day 0 and counts as born.
  const days = daysSince(birthday, now)
  const isBorn = days >= 0
  // The day exactly six months on still has a size: born on 2025-11-10, the baby has one on
  // 2026-05-10 but not on the 11th. This must come before the lookup, since the Infinity row would
  // match an age of many years.
  if (isBorn && daysSince(formatDate(addMonths(toDate(birthday), 6), 'YYYY-MM-DD'), now) > 0) {
    return undefined
  }
  // Weeks round down here: 27 days ahead is week 3, 'fullTermBaby', and 28 days is week 4, 'cat'.
  const [rows, place] = isBorn ? [stomachs, days] : [unborn, Math.floor(-days / 7)]
  const row = rows.find(([upTo]) => place <= upTo)
  // No row fits from 39 weeks ahead, so the result is undefined. A day count of NaN ends the same
  // way, as its comparisons are all false.
  return row && { isBorn, object: row[1], name: row[2] }
}
