/** The sums of a group of entries of one type. What is missing in an entry counts as 0. */
import { kindOf } from '#/components/entryKinds'
import { volumeIn } from '#/services/milk/amounts'
import { convertSecToMinutes } from '#/shell/dates'
import { type batchTypes, bottleContent, type feedTypes, nappyContent } from '#/shell/entryCodes'
import { volumeConversionHandler } from '#/shell/units'
import { type Tracking } from '#/storage/records'

/** Each type fills in those that it has. Volumes are in the user's units. */
const noSums = {
  session: 0,
  /** Breastfeeding and pumping: whole minutes. Sleep and contractions: seconds. */
  total_duration_key: 0,
  /** Seconds at each breast. */
  total_left_key: 0,
  total_right_key: 0,
  total_volume_key: 0,
  total_volume_unit: '',
  avg_vol_key: 0,
  /** The volumes pumped on each side. */
  total_duration_left: 0,
  total_duration_right: 0,
  /** The volumes of the bottles by what was in them, and their numbers. */
  milk_volume_count: 0,
  formula_volume_count: 0,
  mix_volume_count: 0,
  breastmilk_key: 0,
  formula_key: 0,
  mix_key: 0,
  pee_key: 0,
  poo_key: 0,
  both_key: 0,
  /** Contractions, in seconds. */
  total_frequency_key: 0,
  avg_time_key: 0,
  avg_frequency_key: 0,
}

export type Sums = typeof noSums

type Base = Pick<
  Tracking,
  'trackingType' | 'isMother' | 'trackAt' | 'weight' | 'weightUnit' | 'height' | 'heightUnit'
>

/** Stands for a group: what its newest entry says, with the sums of all. */
export type StatsAggregate = Base & Sums

/** For a type without entries in the period. `trackAt` is that of its last one before, if any. */
export function placeholder(trackingType: number, trackAt = ''): StatsAggregate {
  return {
    ...noSums,
    trackingType,
    trackAt,
    isMother: false,
    weight: 0,
    weightUnit: '',
    height: 0,
    heightUnit: '',
  }
}

/** Takes the entries newest first. Nothing for none. */
export function aggregateOf(
  entries: readonly Tracking[],
  isImperial: boolean,
): StatsAggregate | undefined {
  const [newest] = entries
  return newest && { ...newest, ...sumsOf(entries, isImperial) }
}

export function total<Item>(items: readonly Item[], valueOf: (item: Item) => number): number {
  return items.reduce((sum, item) => sum + (valueOf(item) || 0), 0)
}

export function sumsOf(entries: readonly Tracking[], isImperial: boolean): Sums {
  return { ...noSums, session: entries.length, ...sumsOfKind(entries, isImperial) }
}

const minutes = (seconds: number) => convertSecToMinutes(Math.trunc(seconds || 0))

function sumsOfKind(entries: readonly Tracking[], isImperial: boolean): Partial<Sums> {
  const seconds = total(entries, (entry) => entry.durationTotal)
  switch (entries[0] && kindOf(entries[0])) {
    case 'breastfeeding':
      return {
        total_duration_key: total(
          entries,
          (entry) => minutes(entry.durationLeft) + minutes(entry.durationRight),
        ),
        total_left_key: total(entries, (entry) => entry.durationLeft),
        total_right_key: total(entries, (entry) => entry.durationRight),
      }
    case 'pumping':
      return {
        ...totalVolume(entries, isImperial),
        avg_vol_key: volume(entries, 'amountTotal', isImperial) / entries.length,
        total_duration_key: total(entries, (entry) => minutes(entry.durationTotal)),
        total_duration_left: volume(entries, 'amountLeft', isImperial),
        total_duration_right: volume(entries, 'amountRight', isImperial),
      }
    case 'bottle': {
      const bottlesOf = (content: keyof typeof feedTypes) =>
        entries.filter(({ feedType }) => bottleContent(feedType) === content)
      const [milk, formula, mix] = [bottlesOf('breastMilk'), bottlesOf('formula'), bottlesOf('mix')]
      return {
        ...totalVolume(entries, isImperial),
        milk_volume_count: volume(milk, 'amountTotal', isImperial),
        formula_volume_count: volume(formula, 'amountTotal', isImperial),
        mix_volume_count: volume(mix, 'amountTotal', isImperial),
        breastmilk_key: milk.length,
        formula_key: formula.length,
        mix_key: mix.length,
      }
    }
    case 'nappy': {
      const countOf = (content: keyof typeof batchTypes) =>
        entries.filter(({ batchType }) => nappyContent(batchType) === content).length
      return { pee_key: countOf('pee'), poo_key: countOf('poo'), both_key: countOf('both') }
    }
    case 'sleep':
      return { total_duration_key: seconds }
    case 'contraction': {
      const pauses = total(entries, (entry) => entry.frequency)
      return {
        total_duration_key: seconds,
        total_frequency_key: pauses,
        avg_time_key: seconds / entries.length,
        avg_frequency_key: pauses / entries.length,
      }
    }
    default:
      return {}
  }
}

export type AmountField = 'amountTotal' | 'amountLeft' | 'amountRight'

/** Each amount is converted, and so rounded, before it is added: the sum is that of the list's rows. */
function volume(entries: readonly Tracking[], field: AmountField, isImperial: boolean): number {
  const unit = isImperial ? 'oz' : 'ml'
  return total(entries, (entry) => volumeIn(unit, entry[field], entry[`${field}Unit`]))
}

function totalVolume(entries: readonly Tracking[], isImperial: boolean) {
  const unit = entries.findLast((entry) => entry.amountTotalUnit)?.amountTotalUnit ?? ''
  return {
    total_volume_key: volume(entries, 'amountTotal', isImperial),
    total_volume_unit: volumeConversionHandler(isImperial, unit, 0).convertedVolumeUnit,
  }
}
