/** The shape of every set, from which its numbers and identifiers follow. */
import { type Topic } from './types'

export interface CategoryLayout {
  topic: Topic
  /** Two digits for a country and two for a language. Sets with one code share the user's ticks. */
  code: string
  /** The number of items in each group. */
  counts: readonly number[]
  /** A position in the first group that no item has, and whose running number stays unused. */
  gap?: number
}

export interface SetLayout {
  timeStamp?: string
  categories: readonly CategoryLayout[]
}

const categoryOf =
  (topic: Topic) =>
  (code: string, counts: number[]): CategoryLayout => ({ topic, code, counts })

const hospital = categoryOf('hospital_suitcase')
const newborn = categoryOf('equipment_life_newborn')
const feeding = categoryOf('breastfeeding')
const work = categoryOf('back_to_work')

function full(code: string, first: number[], second: number[], third: number[]): SetLayout {
  return { categories: [hospital(code, first), newborn(code, second), feeding(code, third)] }
}

const short: SetLayout = { categories: [hospital('0000', [5, 5, 5]), work('0000', [3, 3])] }
const british = full('0100', [3, 11, 12, 9, 3], [3, 16, 9, 3], [8, 5])
const german = (code: string) => full(code, [7, 10, 10, 9, 3], [5, 13, 10, 3], [9, 4])

export const layouts = {
  checklistEnAU: full('0900', [5, 11, 12, 9, 3], [5, 16, 9, 3], [9, 5]),
  checklistEnCA: {
    categories: [
      hospital('0200', [4, 11, 12, 9, 3]),
      feeding('0900', [9, 6]),
      newborn('0900', [5, 15, 9, 3]),
    ],
  },
  checklistEnGB: british,
  checklistEnIN: british,
  checklistEnDefault: short,
  checklistDeCH: german('0401'),
  checklistDeDE: german('0301'),
  checklistFrBE: full('0403', [5, 10, 11, 9, 3], [5, 12, 10, 3], [9, 4]),
  checklistFrCA: full('0203', [5, 10, 10, 9, 3], [5, 13, 10, 3], [9, 4]),
  checklistFrFR: full('0503', [4, 10, 10, 10, 3], [5, 12, 10, 3], [9, 4]),
  checklistDa: short,
  checklistEs: full('0605', [6, 9, 10, 8, 3], [4, 13, 9, 3], [9, 4]),
  checklistIt: {
    timeStamp: '2017-03-03T10:00:00+01:00',
    categories: [
      hospital('0702', [4, 8, 10, 9, 3]),
      newborn('0702', [4, 13, 10, 3]),
      { ...feeding('0702', [8, 4]), gap: 6 },
    ],
  },
  checklistNb: short,
  checklistNl: {
    categories: [
      hospital('1006', [4, 3, 11, 10, 9, 6, 3]),
      newborn('1006', [5, 12, 9, 3]),
      feeding('0402', [9, 3]),
    ],
  },
  checklistPt: full('0804', [7, 10, 10, 9, 3], [4, 13, 10, 3], [9, 4]),
  checklistRu: { ...short, timeStamp: '2019-01-31T14:37:00+01:00' },
  checklistSv: short,
  checklistPl: short,
  checklistJa: short,
} satisfies Record<string, SetLayout>

export type SetName = keyof typeof layouts
