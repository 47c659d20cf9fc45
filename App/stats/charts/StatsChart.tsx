/*
 * Picks the chart for the shown type and hands it the entries that shownEntries takes for that
 * type and period. Two types have no chart at all, weight and length share GrowthChart, and the
 * rest are looked up in a table of components with the same props. Nothing is kept between
 * renders: the choice between bars and curves comes in with `shown` and goes back through the
 * callback.
 */
import { GlobalConstants } from '#/shell/constants'
import { type AddBaby, type Tracking } from '#/storage/records'

import { type GraphType, isOneDay, type Shown, shownEntries } from '../sums/period'
import {
  BottleChart,
  BreastfeedingChart,
  NappyChart,
  PumpingChart,
  SleepSingleBarChart,
} from './careCharts'
import { GrowthChart } from './growth/GrowthChart'
import { MotherGroupedBarChart } from './MotherGroupedBarChart'
import { NoDataView } from './NoDataView'
import { DailyOverViewChart } from './overview/DailyOverViewChart'

const {
  TRACKING_TYPE_SELECT_ALL,
  TRACKING_TYPE_PICTURE,
  TRACKING_TYPE_WEIGHT,
  TRACKING_TYPE_GROWTH,
} = GlobalConstants

/**
 * The four types missing here return earlier in StatsChart, which is what lets `charts[type]`
 * type-check. A new type needs an entry here or a return of its own there.
 */
const charts = {
  [GlobalConstants.TRACKING_TYPE_DAILY_TRACK]: DailyOverViewChart,
  [GlobalConstants.TRACKING_TYPE_BREASTFEEDING]: BreastfeedingChart,
  [GlobalConstants.TRACKING_TYPE_PUMPING]: PumpingChart,
  [GlobalConstants.TRACKING_TYPE_BOTTLE]: BottleChart,
  [GlobalConstants.TRACKING_TYPE_DIAPER]: NappyChart,
  [GlobalConstants.TRACKING_TYPE_SLEEP]: SleepSingleBarChart,
  [GlobalConstants.TRACKING_TYPE_CONTRACTION]: MotherGroupedBarChart,
}

interface Props {
  /** In any order; the chart takes those of its type and period. */
  entries: readonly Tracking[]
  shown: Shown
  baby: Partial<AddBaby>
  /** Until the entries are read, it doesn't say that there are none. */
  isLoading: boolean
  onGraphTypeChange: (graphType: GraphType) => void
}

/** The chart of the shown type. */
export function StatsChart({ entries, shown, baby, isLoading, onGraphTypeChange }: Props) {
  const { type, graphType } = shown
  if (type === TRACKING_TYPE_SELECT_ALL || type === TRACKING_TYPE_PICTURE) return null
  const taken = shownEntries(entries, shown)
  // The charts get the answer of isOneDay as `isTodaySelected`, while shownEntries above still
  // works from `shown` as it came.
  const period = { ...shown, isTodaySelected: isOneDay(shown) }

  // This stands before the check for no entries, because the WHO curves and the switch to them are
  // of use without a single measurement.
  if (type === TRACKING_TYPE_WEIGHT || type === TRACKING_TYPE_GROWTH) {
    const measure = type === TRACKING_TYPE_WEIGHT ? 'weight' : 'length'
    return (
      <GrowthChart
        entries={taken}
        period={period}
        measure={measure}
        baby={baby}
        graphType={graphType}
        onGraphTypeChange={onGraphTypeChange}
      />
    )
  }
  if (taken.length === 0) return isLoading ? null : <NoDataView />
  const Chart = charts[type]
  return <Chart entries={taken} period={period} />
}
