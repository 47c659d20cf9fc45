/** The baby's measurements and the percentiles of the WHO Child Growth Standards, on one age axis. */
import { calculateWeeksBetween, diffInDays } from '#/shell/dates'
import { roundTo } from '#/shell/units'
import { type Tracking } from '#/storage/records'

import { measureOf } from '../../sums/bins'
import tables from './whoPercentiles.json'

export type Measure = 'weight' | 'length'
export type Sex = 'boys' | 'girls'

export function sexOf(gender: number | null | undefined): Sex | undefined {
  return gender === 1 ? 'boys' : gender === 2 ? 'girls' : undefined
}

/** `days` make one step of the axis; `lastAge` is that of the table's last value. */
export const ageScales = {
  weekly: { days: 7, lastAge: 13 },
  monthly: { days: 30, lastAge: 24 },
} as const

export type AgeScale = keyof typeof ageScales

export function ageScaleOf(birthday: string, now: number): AgeScale {
  const isOlder =
    diffInDays(birthday, now) > 0 && calculateWeeksBetween(birthday, now) > ageScales.weekly.lastAge
  return isOlder ? 'monthly' : 'weekly'
}

export const percentiles = [3, 15, 50, 85, 97] as const

export type Percentile = (typeof percentiles)[number]

export interface Chosen {
  measure: Measure
  ageScale: AgeScale
  isImperial: boolean
}

/** The two lengths in inches that have a second decimal, by their list and their value in cm. */
const finerInches: Readonly<Record<string, number>> = {
  'weekly length_cm_boys_p3 51.7': 20.35,
  'weekly length_cm_girls_p3 45.6': 17.95,
}

/** A value for each whole age from 0, in the user's units. */
export function curveOf(
  { measure, ageScale, isImperial }: Chosen,
  sex: Sex,
  percentile: Percentile,
): number[] {
  const list = `${measure === 'weight' ? 'weight_kg' : 'length_cm'}_${sex}_p${percentile}` as const
  const metric = tables[ageScale][list]
  if (!isImperial) return metric
  if (measure === 'weight') return metric.map((kg) => roundTo(1, kg * 2.20462))
  return metric.map((cm) => finerInches[`${ageScale} ${list} ${cm}`] ?? roundTo(1, cm / 2.54))
}

export interface Point {
  id: string
  age: number
  value: number
}

/** The entries that lie on the axis, which may run one step past the table; the youngest age first. */
export function pointsOf(
  entries: readonly Tracking[],
  birthday: string,
  { ageScale, isImperial }: Chosen,
): Point[] {
  const { days, lastAge } = ageScales[ageScale]
  const points = entries.map((entry) => {
    const age = Math.ceil(diffInDays(`${birthday.slice(0, 10)}T00:00:00Z`, entry.trackAt)) / days
    return { id: entry.id, age, value: measureOf(entry, isImperial) }
  })
  return points
    .filter(({ age }) => age >= 0 && age <= lastAge + 1)
    .map((point) => ({ ...point, age: Number(point.age.toPrecision(4)) }))
    .sort((one, other) => one.age - other.age)
}

/** Where the y axis begins. Beside the curves, a length axis leaves out what lies far below them. */
export function axisStart(
  measure: Measure,
  points: readonly Point[],
  lowestCurve: readonly number[],
): number {
  if (measure === 'weight' || lowestCurve.length === 0) return 0
  const lowest = Math.min(...lowestCurve, ...points.map(({ value }) => value))
  return lowest > 6 ? roundTo(2, lowest - 5) : 0
}
