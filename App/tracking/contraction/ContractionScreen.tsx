/*
 * Puts the stopwatch, the time between contractions, the pain question and the reset button on one
 * screen, with the store's timer as their shared state. The large button dispatches start or stop.
 * Stopping yields a stopped contraction, which locks that button and brings up the question. The
 * answer is merged into it and saved; success clears it from the store, which removes the question
 * and frees the button.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { returnToTab } from '#/components/entry'
import { Screen } from '#/components/screen'
import { CustomTimerOnly } from '#/components/timer'
import { HeaderTrackings } from '#/components/trackingHeader'
import { t } from '#/i18n'
import { StopwatchButton, StopwatchTime } from '#/sessions'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { TimerActions } from '#/state/timer'

import { PainQuestion } from './PainQuestion'
import { ResetButton } from './ResetButton'
import { useContractionSave } from './useContractionSave'

const leave = () => void returnToTab()

/** Times a series of contractions: how long each one lasts, and how far apart they begin. */
export function ContractionScreen() {
  const stopped = useAppSelector(({ timer }) => timer.stoppedContraction)
  // While saving, the question is hidden but stays mounted, so after a failure it returns with the
  // answer still in it. Its key is the contraction's id, so the next contraction starts with an
  // empty answer.
  const { save, isSaving, hasFailed } = useContractionSave()
  return (
    <Screen
      name="contraction_tracking_screen"
      onBack={leave}
      isBusy={isSaving}
      contentStyle={styles.content}
      header={
        <HeaderTrackings title={t('contractions.title')} onBackPress={leave} hideCalendarNBaby />
      }
      footer={<ResetButton isLocked={isSaving} />}
    >
      <Duration isLocked={stopped !== null} />
      <Frequency />
      {stopped && (
        <PainQuestion
          key={stopped.id}
          visible={!isSaving}
          hasFailed={hasFailed}
          onSubmit={(pain) => void save({ ...stopped, ...pain })}
        />
      )}
    </Screen>
  )
}

/** A contraction that was stopped on this visit leaves its length in view until the next one starts. */
function Duration({ isLocked }: { isLocked: boolean }) {
  const dispatch = useAppDispatch()
  // The state is a string or null, so compare with 'true': a plain truth test would take any other
  // non-empty string for running.
  const isRunning = useAppSelector(({ timer }) => timer.contractionState === 'true')
  const lastLength = useAppSelector(({ timer }) => timer.contractionDurationForSession)
  // Only the first render uses `isLocked`: a contraction still waiting for its answer shows its
  // length at once, otherwise the display begins at 0.
  const [hasStopped, setStopped] = useState(isLocked)

  const startDurationTimer = () => {
    // Both lines use `isRunning` from before the press. Stopping after 45 s sets `hasStopped` to
    // true and 00:00:45 stays; starting sets it to false, so a reset in mid-contraction falls back
    // to 0.
    dispatch(isRunning ? TimerActions.stopContraction() : TimerActions.startContraction())
    setStopped(isRunning)
  }
  const time = { maxFontSizeMultiplier: 1.2, style: styles.time }
  return (
    <View style={styles.duration}>
      <AppText font="bold_16">{t('sleep.duration')}</AppText>
      <StopwatchButton
        isRunning={isRunning}
        label={t(isRunning ? 'sleep.stop' : 'sleep.start')}
        size={176}
        disabled={isLocked}
        onPress={startDurationTimer}
      />
      {isRunning ? (
        <StopwatchTime stopwatch="contraction" {...time} />
      ) : (
        <CustomTimerOnly _timer={hasStopped ? lastLength : 0} {...time} />
      )}
    </View>
  )
}

/**
 * `accessible` makes the row one element for a screen reader, which reads the title and the time
 * together.
 */
function Frequency() {
  const { inset } = useAppearance()
  return (
    <View accessible style={[styles.frequency, { backgroundColor: inset }]}>
      <AppText font="bold_16">{t('contractions.frequency')}</AppText>
      <StopwatchTime stopwatch="frequency" font="regular_22" />
    </View>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingVertical: 12, paddingHorizontal: 16 },
  duration: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  time: { fontSize: 44, lineHeight: 56 },
  frequency: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    padding: 18,
    borderRadius: 16,
  },
})
