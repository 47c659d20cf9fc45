/** The bar charts of the baby's day: what each one measures, and what it calls it. */
import { useState } from 'react'

import { t } from '#/i18n'
import { convertSecToHourMin } from '#/shell/dates'

import {
  getBottleData,
  getBreastFeedingData,
  getNappyData,
  getPumpingData,
  getSleepData,
} from '../sums/bins'
import { BarChart, type ChartProps, spokenIn, volumeUnitOf } from './BarChart'
import { ChartBlock } from './ChartBlock'
import { numberAxis } from './plot/axes'

/**
 * The sums come as one list for each side, in minutes, so both series share a unit and a way of
 * being spoken.
 */
export function BreastfeedingChart({ entries, period }: ChartProps) {
  // The order of the lists is fixed by getBreastFeedingData; the labels below are matched to them
  // by position alone.
  const [left, right] = getBreastFeedingData(entries, period)
  const speak = spokenIn(t('time.min'))
  return (
    <ChartBlock title={t('tracking.breastfeed')}>
      <BarChart
        kind="breastfeeding"
        period={period}
        unitLeft={t('time.min')}
        series={[
          { label: t('stats_breastfeeding.left_key'), values: left, speak },
          { label: t('stats_breastfeeding.right_key'), values: right, speak },
        ]}
      />
    </ChartBlock>
  )
}

/** Volume and minutes share one axis. */
export function PumpingChart({ entries, period }: ChartProps) {
  // Starts with the totals. The choice lives in this component, so it is lost when another type's
  // chart takes its place.
  const [isBySide, setBySide] = useState(false)
  // What the two lists mean depends on `isBySide`: volume left and right, or total volume and
  // duration. A session of 70 ml left, 50 ml right, 120 ml in total and 900 seconds gives 70 and
  // 50, or else 120 and 15. The labels and units below must change along with it.
  const [first, second] = getPumpingData(entries, period, isBySide)
  const unitLeft = volumeUnitOf(period)
  // By side, the second list is a volume too, so the right axis repeats the unit of the left one.
  const unitRight = isBySide ? unitLeft : t('time.min')
  return (
    <ChartBlock
      title={t('tracking.pumping')}
      toggle={{
        text1: t('stats_pumping.l_and_r'),
        text2: t('stats_pumping.total'),
        activeSwitch: isBySide ? 1 : 2,
        // Positions count from 1, as in `activeSwitch` above: 1 is by side, 2 is the total.
        onValueChange: (position) => setBySide(position === 1),
      }}
    >
      <BarChart
        kind="pumping"
        period={period}
        isGrouped
        unitLeft={unitLeft}
        unitRight={unitRight}
        series={[
          {
            label: t(isBySide ? 'stats_pumping.vol_l' : 'stats_pumping.vol_key'),
            values: first,
            speak: spokenIn(unitLeft),
          },
          {
            label: t(isBySide ? 'stats_pumping.vol_r' : 'breastfeeding_pump.duration'),
            values: second,
            speak: spokenIn(unitRight),
          },
        ]}
      />
    </ChartBlock>
  )
}

/**
 * One series for each kind of feed, in the volume unit that the period asks for; that unit serves
 * both the axis and the spoken values.
 */
export function BottleChart({ entries, period }: ChartProps) {
  const [milk, formula, mix] = getBottleData(entries, period)
  const unit = volumeUnitOf(period)
  const speak = spokenIn(unit)
  return (
    <ChartBlock title={t('breastfeeding_pump.bottle')}>
      <BarChart
        kind="bottle"
        period={period}
        unitLeft={unit}
        series={[
          { label: t('bottle_tracking.breastmilk'), values: milk, speak },
          { label: t('bottle_tracking.formula'), values: formula, speak },
          { label: t('bottle_tracking.mix'), values: mix, speak },
        ]}
      />
    </ChartBlock>
  )
}

export function NappyChart({ entries, period }: ChartProps) {
  const [pee, poo, both] = getNappyData(entries, period)
  // Nappies are counted, so there is no unit to speak and none is given to the axis.
  const speak = spokenIn('')
  return (
    <ChartBlock title={t('tracking.nappy')}>
      <BarChart
        kind="nappy"
        period={period}
        series={[
          { label: t('stats_nappy.pee_key'), values: pee, speak },
          { label: t('stats_nappy.poo_key'), values: poo, speak },
          { label: t('stats_nappy.both_key'), values: both, speak },
        ]}
      />
    </ChartBlock>
  )
}

export function SleepSingleBarChart({ entries, period }: ChartProps) {
  // A single list of hours, unlike the other sums here, which give one list for each series.
  const values = getSleepData(entries, period)
  // The formatter takes seconds: 1.5 hours become 5400. Rounding removes the fractions that the
  // multiplication may leave, and a bar of zero hours gets an empty text.
  const speak = (hours: number) => (hours > 0 ? convertSecToHourMin(Math.round(hours * 3600)) : '')
  // The axis ends on a whole hour, so a longest bar of 2.3 hours gives 0 to 3. The 1 keeps a range
  // when the values are all zero, and stops Math.max from returning -Infinity for an empty list.
  return (
    <ChartBlock title={t('tracking.sleep')}>
      <BarChart
        kind="sleep"
        period={period}
        unitLeft={t('time.hour')}
        yAxis={numberAxis([0, Math.ceil(Math.max(1, ...values))])}
        series={[{ label: t('tracking.sleep'), values, speak }]}
      />
    </ChartBlock>
  )
}
