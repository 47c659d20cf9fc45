/*
 * Shows one measure as bars over the period or as points on the WHO curves, with a switch between
 * the two. The view itself is owned by the parent, which is told of a change through
 * `onGraphTypeChange`; only the dialog and the spinner are state here. An answer in the dialog is
 * saved through updateBabyGender, and the curves appear once the parent passes down a baby with
 * that gender.
 */
import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useFocusEffect } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { LoadingSpinner } from '#/components/button'
import { Dialog } from '#/components/dialog'
import { StateView } from '#/components/screen'
import { ToastMessage } from '#/components/toast'
import { useNow } from '#/components/useNow'
import { t } from '#/i18n'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'
import { type AddBaby } from '#/storage/records'

import { getGrowthData } from '../../sums/bins'
import { type GraphType } from '../../sums/period'
import { BarChart, type ChartProps, spokenIn } from '../BarChart'
import { ChartBlock } from '../ChartBlock'
import { NoDataView } from '../NoDataView'
import { updateBabyGender } from './saveGender'
import { WhoChart } from './WhoChart'
import { ageScaleOf, type Measure, sexOf } from './whoCurves'

interface Props extends ChartProps {
  measure: Measure
  baby: Partial<AddBaby>
  graphType: GraphType
  onGraphTypeChange: (graphType: GraphType) => void
}

const texts = {
  weight: { title: 'stats_weight.title', metric: 'units.kg', imperial: 'units.lb' },
  length: { title: 'stats_growth.title', metric: 'chart.cm', imperial: 'chart.inch' },
} as const

/** Weight or length, as bars or on the WHO's curves. Those need the baby's sex, so it asks for it. */
export function GrowthChart({
  entries,
  period,
  measure,
  baby,
  graphType,
  onGraphTypeChange,
}: Props) {
  // Saving goes on after this render, so updateBabyGender gets the store itself and not a value
  // read from it.
  const store = useStore<RootState>()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const now = useNow()
  const sex = sexOf(baby.gender)
  const [showWhoAlert, setShowWhoAlert] = useState(false)
  const [isSaving, setSaving] = useState(false)
  const { babyId, birthday = '' } = baby
  useFocusEffect(
    useCallback(() => {
      // Asks each time the screen gains focus while the baby has no known sex, whichever view is
      // shown. Leaving the screen closes the dialog. The callback is memoized because a new one on
      // each render would run the effect again and reopen a dialog just dismissed.
      setShowWhoAlert(Boolean(babyId) && !sex)
      return () => setShowWhoAlert(false)
    }, [babyId, sex]),
  )

  // Also the dialog's neutral answer: the WHO view then opens without curves, showing just the
  // baby's points.
  const showWho = () => {
    setShowWhoAlert(false)
    onGraphTypeChange('who')
  }
  // The view changes before the save has ended, with the spinner over it. If the save fails, a
  // toast says so and the sex stays unknown, so the question returns at the next focus or press on
  // the WHO side.
  const choose = async (gender: 1 | 2) => {
    setSaving(true)
    showWho()
    const isSaved = await updateBabyGender(store, baby, gender)
    setSaving(false)
    if (!isSaved) ToastMessage(t('generic.error_message'))
  }

  const { isImperial } = period
  const title = t(texts[measure].title)
  const unit = t(texts[measure][isImperial ? 'imperial' : 'metric'])
  // The result goes inside the ChartBlock, so the switch stays within reach when there are no
  // entries or no connection.
  const plot = () => {
    if (graphType === 'stat') {
      if (entries.length === 0) return <NoDataView />
      const series = [
        { label: title, values: getGrowthData(entries, period), speak: spokenIn(unit) },
      ]
      return <BarChart kind={measure} period={period} series={series} unitLeft={unit} />
    }
    // Only the WHO view needs a connection; the bars above are drawn offline too.
    if (!isOnline)
      return (
        <StateView state="empty" message={t('breastfeeding_confidence.offline_popup_message')} />
      )
    // The scale follows the baby's age now, not the ages at the measurements: from 98 days on,
    // early weights are placed on the monthly axis too.
    const chosen = { measure, isImperial, ageScale: ageScaleOf(birthday, now) }
    // The key remounts the chart for another baby, which drops the highlighted point.
    return (
      <WhoChart
        key={babyId}
        entries={entries}
        birthday={birthday}
        sex={sex}
        chosen={chosen}
        unit={unit}
      />
    )
  }

  return (
    <ChartBlock
      title={title}
      toggle={{
        text1: t('stats_growth.stats'),
        text2: t('stats_growth.who'),
        activeSwitch: graphType === 'stat' ? 1 : 2,
        onValueChange: (position) => {
          // Without a known sex the question comes first and `graphType` stays as it is, so the
          // switch does too. With no baby id there is nobody to save an answer for, and the view
          // changes at once.
          if (position === 2 && babyId && !sex) setShowWhoAlert(true)
          else onGraphTypeChange(position === 2 ? 'who' : 'stat')
        },
      }}
    >
      <View style={styles.plot}>
        {plot()}
        {isSaving && <LoadingSpinner />}
      </View>
      <Dialog
        visible={showWhoAlert}
        title={t('tracking.who_popup_title')}
        message={t('tracking.who_popup_description')}
        positive={t('tracking.who_popup_option1')}
        positiveOnPress={() => void choose(2)}
        negative={t('tracking.who_popup_option2')}
        negativeOnPress={() => void choose(1)}
        neutral={t('tracking.who_popup_option3')}
        neutralPress={showWho}
      />
    </ChartBlock>
  )
}

/**
 * Keeps room for the spinner and the short messages.
 */
const styles = StyleSheet.create({ plot: { minHeight: 220 } })
