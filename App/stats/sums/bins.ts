/** The heights of the bars. Each function gives one list for each series, with a number for each bin. */
import { addDays } from '#/components/calendar'
import { convertSecToMinutes, dayAsWritten, hourAsWritten } from '#/shell/dates'
import { bottleContent, type feedTypes } from '#/shell/entryCodes'
import {
  convertMlToOz,
  convertOZIntoML,
  heightConversionHandler,
  weightConversionHandler,
} from '#/shell/units'
import { kindOf } from '#/components/entryKinds'
import { type Tracking } from '#/storage/records'

import { type AmountField, type Sums, sumsOf, total } from './aggregate'
import { hoursOf, type Shown } from './period'

export type Period = Pick<Shown, 'day' | 'isTodaySelected' | 'isImperial'>

/** Those of the period, newest first, as `shownEntries` gives them. */
type Entries = readonly Tracking[]

type NumericSum = Exclude<keyof Sums, 'total_volume_unit'>

export const sevenDays = (last: string) =>
  Array.from({ length: 7 }, (_, index) => addDays(last, index - 6))

/** The day's 24 hours, or the seven days. */
function binsOf(entries: Entries, { day, isTodaySelected }: Period): Tracking[][] {
  if (!isTodaySelected) {
    return sevenDays(day).map((bin) =>
      entries.filter(({ trackAt }) => dayAsWritten(trackAt) === bin),
    )
  }
  const hours = entries.map(({ trackAt }) => Math.floor(hourAsWritten(trackAt)))
  return Array.from({ length: 24 }, (_, hour) =>
    entries.filter((_entry, index) => hours[index] === hour),
  )
}

/** An hour adds up its entries one by one; a day takes its sums, which are rounded in their own way. */
function series(
  entries: Entries,
  period: Period,
  ofEntry: (entry: Tracking) => number,
  ofDay: (sums: Sums) => number,
): number[] {
  return binsOf(entries, period).map((bin) =>
    period.isTodaySelected ? total(bin, ofEntry) : ofDay(sumsOf(bin, period.isImperial)),
  )
}

function volumeOf(entry: Tracking, field: AmountField, { isImperial }: Period): number {
  const unit = entry[`${field}Unit`]
  if (!unit || isImperial === (unit === 'oz')) return entry[field]
  return isImperial ? convertMlToOz(entry[field]) : convertOZIntoML(entry[field])
}

const minutes = convertSecToMinutes

/** The minutes at the left breast, and at the right. */
export function getBreastFeedingData(entries: Entries, period: Period) {
  return [
    series(
      entries,
      period,
      (entry) => minutes(entry.durationLeft),
      (sums) => minutes(sums.total_left_key),
    ),
    series(
      entries,
      period,
      (entry) => minutes(entry.durationRight),
      (sums) => minutes(sums.total_right_key),
    ),
  ] as const
}

/** The volume and the minutes, or by side the volumes of the left and the right breast. */
export function getPumpingData(entries: Entries, period: Period, isBySide: boolean) {
  const volume = (field: AmountField, sum: NumericSum) =>
    series(
      entries,
      period,
      (entry) => volumeOf(entry, field, period),
      (sums) => sums[sum],
    )
  if (isBySide)
    return [
      volume('amountLeft', 'total_duration_left'),
      volume('amountRight', 'total_duration_right'),
    ] as const
  return [
    volume('amountTotal', 'total_volume_key'),
    series(
      entries,
      period,
      (entry) => minutes(entry.durationTotal),
      (sums) => sums.total_duration_key,
    ),
  ] as const
}

/** The volumes of breast milk, formula and mix. */
export function getBottleData(entries: Entries, period: Period) {
  const volume = (content: keyof typeof feedTypes, sum: NumericSum) =>
    series(
      entries,
      period,
      (entry) =>
        bottleContent(entry.feedType) === content ? volumeOf(entry, 'amountTotal', period) : 0,
      (sums) => sums[sum],
    )
  return [
    volume('breastMilk', 'milk_volume_count'),
    volume('formula', 'formula_volume_count'),
    volume('mix', 'mix_volume_count'),
  ] as const
}

/** The numbers of pee, poo and both. */
export function getNappyData(entries: Entries, period: Period) {
  const bins = binsOf(entries, period).map((bin) => sumsOf(bin, period.isImperial))
  return [
    bins.map((sums) => sums.pee_key),
    bins.map((sums) => sums.poo_key),
    bins.map((sums) => sums.both_key),
  ] as const
}

/** Hours. All of a sleep counts where it began. */
export function getSleepData(entries: Entries, period: Period): number[] {
  return binsOf(entries, period).map((bin) => total(bin, hoursOf))
}

/** A weight or length in the user's units. */
export function measureOf(entry: Tracking, isImperial: boolean): number {
  const amount =
    kindOf(entry) === 'weight'
      ? weightConversionHandler(isImperial, entry.weightUnit, entry.weight).convertedWeight
      : heightConversionHandler(isImperial, entry.heightUnit, entry.height).convertedHeight
  return Number(amount) || 0
}

/** The latest weight or length of each bin. */
export function getGrowthData(entries: Entries, period: Period): number[] {
  return binsOf(entries, period).map(([latest]) =>
    latest ? measureOf(latest, period.isImperial) : 0,
  )
}

/** The seconds that the contractions lasted, and the minutes between them. */
export function getDurationData(entries: Entries, period: Period) {
  return [
    series(
      entries,
      period,
      (entry) => entry.durationTotal,
      (sums) => sums.total_duration_key,
    ),
    series(
      entries,
      period,
      (entry) => minutes(entry.frequency),
      (sums) => minutes(sums.total_frequency_key),
    ),
  ] as const
}

/** The pain level of each bin's first contraction; nothing where there was none. */
export function getIntensityData(entries: Entries, period: Period): (number | undefined)[] {
  return binsOf(entries, period).map((bin) => bin.at(-1)?.painLevel)
}
