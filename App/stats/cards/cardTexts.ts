/** What the card of each type says. */
import { inUnit, lengthText, weightText } from '#/components/entryAmounts'
import { kindOf } from '#/components/entryKinds'
import { t, type TextKey } from '#/i18n'
import {
  convertMinToHours,
  convertSecondsToMinHours,
  convertSecToHourMin,
  dayAsWritten,
  diffInHoursMinutes,
  formatDate,
} from '#/shell/dates'
import { roundTo } from '#/shell/units'

import { type StatsAggregate } from '../sums/aggregate'

/**
 * Both texts are final: translated, rounded and with their unit, so the card only has to place
 * them.
 */
export interface Figure {
  label: string
  value: string
}

export interface CardTexts {
  title: string
  figures: Figure[]
}

/**
 * Counts become text here, so a count of 0 is shown as "0" like any other value.
 */
const figure = (label: TextKey, value: string | number): Figure => ({
  label: t(label),
  value: String(value),
})

/** Zero is shown as "0", without a unit. */
const orZero = (value: number, text: (value: number) => string) => (value > 0 ? text(value) : '0')

/**
 * The section only selects the wording. Bottles and nappies borrow that of breastfeeding, and
 * contractions that of pumping.
 */
function sessions(
  { session }: StatsAggregate,
  section: 'stats_breastfeeding' | 'stats_pumping' | 'stats_sleep',
) {
  // Only exactly 1 takes the singular, so an empty card reads "Sessions 0".
  return figure(`${section}.${session === 1 ? 'session_key' : 'sessions_key'}`, session)
}

/** "12 ml", but "12.50 ml". */
function pumped(amount: number, unit: string): string {
  // Rounding has to come before the test for a whole number: 12.001 becomes 12 and is shown as
  // "12", where testing the raw amount would give "12.00".
  const rounded = roundTo(2, amount)
  return inUnit(Number.isInteger(rounded) ? rounded : rounded.toFixed(2), unit)
}

/**
 * The units differ within this one aggregate: total_duration_key is shown as minutes, while the
 * left and right sums are converted from seconds. 90 seconds on the left read "2 min".
 */
function statsBreastfeeding(item: StatsAggregate): CardTexts {
  const minutes = (count: number) => `${count} ${t('stats_breastfeeding.mins')}`
  return {
    title: t('stats_breastfeeding.title'),
    figures: [
      sessions(item, 'stats_breastfeeding'),
      figure('stats_screen.time_spent', orZero(item.total_duration_key, minutes)),
      figure('stats_breastfeeding.left_key', orZero(item.total_left_key, convertSecToHourMin)),
      figure('stats_breastfeeding.right_key', orZero(item.total_right_key, convertSecToHourMin)),
    ],
  }
}

function statsPumping(item: StatsAggregate): CardTexts {
  // Total and average share the unit of the aggregate and the same rounding: 5.5 oz in two
  // sessions read "5.50 oz" and "2.75 oz".
  const volume = (amount: number) => pumped(amount, item.total_volume_unit)
  return {
    title: t('stats_pumping.title'),
    figures: [
      sessions(item, 'stats_pumping'),
      figure('stats_screen.time_spent', orZero(item.total_duration_key, convertMinToHours)),
      figure('stats_pumping.vol_key', orZero(item.total_volume_key, volume)),
      figure('stats_pumping.avg_vol_key', volume(item.avg_vol_key)),
    ],
  }
}

/**
 * The volume is rounded but not padded, so 12.5 stays "12.5 ml" here, where a pumping card would
 * say "12.50 ml".
 */
function statsBottle(item: StatsAggregate): CardTexts {
  return {
    title: t('stats_bottle.title'),
    figures: [
      sessions(item, 'stats_breastfeeding'),
      figure(
        'breastfeeding_pump.total_volume',
        inUnit(roundTo(2, item.total_volume_key), item.total_volume_unit),
      ),
      figure('stats_bottle.breastmilk_key', item.breastmilk_key),
      figure('stats_bottle.formula_key', item.formula_key),
      figure('stats_bottle.mix_key', item.mix_key),
    ],
  }
}

function statsNappy(item: StatsAggregate): CardTexts {
  return {
    title: t('stats_nappy.title'),
    figures: [
      sessions(item, 'stats_breastfeeding'),
      figure('stats_nappy.pee_key', item.pee_key),
      figure('stats_nappy.poo_key', item.poo_key),
      figure('stats_nappy.both_key', item.both_key),
    ],
  }
}

/**
 * Here total_duration_key is converted from seconds, whereas breastfeeding and pumping treat the
 * same field as minutes. Check the type before reusing a converter.
 */
function statsSleep(item: StatsAggregate): CardTexts {
  return {
    title: t('stats_sleep.title'),
    figures: [
      sessions(item, 'stats_sleep'),
      figure('stats_sleep.total_sleep_key', orZero(item.total_duration_key, convertSecToHourMin)),
    ],
  }
}

/**
 * The whole aggregate goes to weightText, which picks amount and unit from it; the title doubles
 * as the label of the only figure.
 */
function statsWeight(item: StatsAggregate, isImperial: boolean): CardTexts {
  return {
    title: t('stats_weight.title'),
    figures: [figure('stats_weight.title', weightText(item, isImperial))],
  }
}

function statsGrowth(item: StatsAggregate, isImperial: boolean): CardTexts {
  return {
    title: t('stats_growth.title'),
    figures: [figure('stats_growth.size_key', lengthText(item, isImperial, 'chart'))],
  }
}

/**
 * Both averages are in seconds: 65 reads "1 min 5 sec".
 */
function statsContraction(item: StatsAggregate): CardTexts {
  return {
    title: t('stats_contraction.title'),
    figures: [
      sessions(item, 'stats_pumping'),
      figure('stats_contraction.avg_time_key', convertSecondsToMinHours(item.avg_time_key)),
      figure('stats_contraction.avg_frequency', convertSecondsToMinHours(item.avg_frequency_key)),
    ],
  }
}

/**
 * The keys are the kinds that kindOf returns, without 'picture'. A function that needs no
 * isImperial may leave it out, since the extra argument is ignored.
 */
const cards = {
  breastfeeding: statsBreastfeeding,
  pumping: statsPumping,
  bottle: statsBottle,
  nappy: statsNappy,
  sleep: statsSleep,
  weight: statsWeight,
  length: statsGrowth,
  contraction: statsContraction,
}

/** Nothing for a type that has no card. */
export function cardTexts(item: StatsAggregate, isImperial: boolean): CardTexts | undefined {
  const kind = kindOf(item)
  // Excluding 'picture' first narrows the kind to the keys of cards; an unknown kind falls through
  // to undefined as well.
  return kind && kind !== 'picture' ? cards[kind](item, isImperial) : undefined
}

/** For one day how long ago the newest entry was, for seven the day on which it counts. "" without a time. */
export function timeSlot(trackAt: string, isTodaySelected: boolean, now: number): string {
  // The date is formed even when the age will be shown, because an empty one reveals a missing or
  // unreadable time. Taking the day as written keeps an entry on its own calendar day, whatever
  // its offset.
  const date = formatDate(dayAsWritten(trackAt), 'MM.DD.YY')
  // An empty date fails the condition and is itself returned, so diffInHoursMinutes never gets an
  // unreadable time.
  return date && isTodaySelected ? diffInHoursMinutes(now, trackAt) : date
}
