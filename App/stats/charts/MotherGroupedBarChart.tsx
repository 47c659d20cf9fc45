import { useState } from 'react'

import { t } from '#/i18n'

import { painName } from '../painLevels'
import { sumsOf } from '../sums/aggregate'
import { getDurationData, getIntensityData } from '../sums/bins'
import { BarChart, type ChartProps, spokenIn } from './BarChart'
import { ChartBlock } from './ChartBlock'
import { chartPalette } from './chartPalette'
import { numberAxis, type YAxis } from './plot/axes'

/** The mother's contractions: how long and how often, or how painful. */
export function MotherGroupedBarChart(props: ChartProps) {
  const [isIntensity, setIntensity] = useState(false)
  return (
    <ChartBlock
      title={t('stats_contraction.title')}
      toggle={{
        text1: t('stats_contraction.duration'),
        text2: t('stats_contraction.intensity'),
        activeSwitch: isIntensity ? 2 : 1,
        onValueChange: (position) => setIntensity(position === 2),
      }}
    >
      {isIntensity ? <Intensity {...props} /> : <Duration {...props} />}
    </ChartBlock>
  )
}

/**
 * Seconds and minutes stand on one scale, which ends at the larger of the period's two sums. Both
 * axes show that scale: with another one on the right, the minutes would be misread.
 */
function Duration({ entries, period }: ChartProps) {
  const [seconds, minutes] = getDurationData(entries, period)
  const sums = sumsOf(entries, period.isImperial)
  const axis = numberAxis([0, Math.max(1, sums.total_duration_key, sums.total_frequency_key)], 1)
  return (
    <BarChart
      kind="contraction"
      period={period}
      isGrouped
      unitLeft={t('time.sec')}
      unitRight={t('time.min')}
      yAxis={axis}
      rightAxis={axis}
      series={[
        {
          label: t('breastfeeding_pump.duration'),
          values: seconds,
          speak: spokenIn(t('time.sec')),
        },
        { label: t('contractions.frequency'), values: minutes, speak: spokenIn(t('time.min')) },
      ]}
    />
  )
}

/** The label above the highest level names the scale. */
const painAxis: YAxis = {
  range: [0, 6],
  ticks: ([from, to]) => [0, 1, 2, 3, 4, 5, 6].filter((level) => level >= from && level <= to),
  label: (level) => painName(level) || t('stats_contraction.Pain_intensity'),
}

function Intensity({ entries, period }: ChartProps) {
  const values = getIntensityData(entries, period)
  return (
    <BarChart
      kind="contraction"
      period={period}
      yAxis={painAxis}
      series={[
        {
          label: t('stats_contraction.intensity'),
          values,
          speak: painName,
          color: chartPalette.lightGreen,
        },
        { label: t('stats_contraction.frequency'), values: [], speak: String },
      ]}
    />
  )
}
