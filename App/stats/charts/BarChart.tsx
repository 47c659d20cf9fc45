import { useAppearance } from '#/components/appearance'
import { t } from '#/i18n'
import { deviceLocale } from '#/platform/locale'
import { getDays, getHours } from '#/shell/dates'
import { roundTo } from '#/shell/units'
import { type Tracking } from '#/storage/records'

import { weekdayKey } from '../dashboard/dateTexts'
import { total } from '../sums/aggregate'
import { type Period, sevenDays } from '../sums/bins'
import { type ChartKind, edgeOf, seriesColor } from './chartPalette'
import { hourText } from './hourText'
import { numberAxis, rangeFor } from './plot/axes'
import { Bars } from './plot/Bars'
import { Spoken } from './plot/Label'
import { type Surroundings } from './plot/layout'
import { Legend } from './plot/Legend'
import { Plot } from './plot/Plot'

export interface ChartProps {
  /** Those of the shown type and period, newest first. */
  entries: readonly Tracking[]
  period: Period
}

interface Series {
  label: string
  /** One for each bin. */
  values: readonly (number | undefined)[]
  /** For screen readers, a value with its unit; "" where there is nothing to tell. */
  speak: (value: number) => string
  /** In place of the colour that the chart's kind gives it. */
  color?: string
}

/** Speaks a value as a number in that unit. */
export const spokenIn = (unit: string) => (value: number) =>
  value > 0 ? `${roundTo(3, value)} ${unit}`.trim() : ''

export const volumeUnitOf = ({ isImperial }: Period) => t(isImperial ? 'units.oz' : 'units.ml')

interface Props extends Partial<Surroundings> {
  kind: ChartKind
  period: Period
  series: readonly Series[]
  /** The series stand side by side, and not on top of each other. */
  isGrouped?: boolean
}

/** Bars over the 24 hours of a day, or over seven days. */
export function BarChart({ kind, period, series, isGrouped = false, yAxis, ...around }: Props) {
  const { isDark } = useAppearance()
  const { isTodaySelected, day } = period
  const is24 = deviceLocale.uses24HourClock()
  const labels = isTodaySelected ? getHours(is24) : getDays(day)
  const binNames = isTodaySelected
    ? labels.map((_, hour) => hourText(hour))
    : sevenDays(day).map((each) => t(weekdayKey(each)))
  const bars = series.map(({ color, ...rest }, index) => {
    const fill = color ?? seriesColor(kind, index, isDark)
    return { ...rest, color: fill, edge: edgeOf(fill) }
  })
  const heights = isGrouped
    ? series.flatMap(({ values }) => values.map((value) => value ?? 0))
    : labels.map((_, bin) => total(series, ({ values }) => Math.max(0, values[bin] ?? 0)))
  const halvesOfDay = [
    { text: t('calendar.is_am'), at: 0.5 },
    { text: t('calendar.is_pm'), at: 12.5 },
  ]
  return (
    <>
      {bars.length > 1 && <Legend entries={bars} />}
      <Plot
        // Another period begins unzoomed, and its bars grow in anew.
        key={`${day} ${isTodaySelected}`}
        {...around}
        yAxis={yAxis ?? numberAxis(rangeFor(Math.max(...heights)))}
        xRange={[-0.5, labels.length - 0.5]}
        xLabels={labels}
        keepsAllLabels={!isTodaySelected}
        captions={isTodaySelected && !is24 ? halvesOfDay : undefined}
      >
        {(scales) => (
          <>
            <Bars series={bars} isGrouped={isGrouped} scales={scales} />
            {binNames.map((name, bin) => {
              const told = spokenBin(series, bin)
              const box = {
                left: scales.x(bin - 0.5),
                top: 0,
                width: scales.width / labels.length,
                height: scales.height,
              }
              return told ? <Spoken key={name} box={box} label={`${name}: ${told}`} /> : null
            })}
          </>
        )}
      </Plot>
    </>
  )
}

function spokenBin(series: readonly Series[], bin: number): string {
  const told = series.flatMap(({ label, values, speak }) => {
    const value = values[bin]
    const text = value === undefined ? '' : speak(value)
    return text ? `${label} ${text}` : []
  })
  return told.join(', ')
}
