/*
 * Lays out a stopwatch for each breast with the "both" control between them, and a line below that
 * tells when the feed is paused. Nothing is timed here: the buttons go through `useStartPause` or
 * dispatch to the timer state, and the parts read back from there what to show. `isLocked` is
 * handed down to every control, so that none changes the times during a save.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { FittedText } from '#/components/fittedText'
import { fontScaleCap } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { currentLocale, isRtl, t } from '#/i18n'
import { BreastDrawing } from '#/Images/breasts'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { isSessionRunning, type Side, TimerActions } from '#/state/timer'

import { DurationField } from '../stopwatch/DurationField'
import { StopwatchButton } from '../stopwatch/StopwatchButton'
import { useStartPause } from '../stopwatch/useStartPause'

/**
 * Used twice, for the width of the middle column and for the room that the buttons leave for it,
 * so both change together.
 */
const bothWidth = 58

/** The stopwatches of the two breasts, and between them the control that ties them together. */
export function SideTimers({ isLocked }: { isLocked: boolean }) {
  // Half the screen less the middle column and 20 for spacing, at most 132. A width of 390 gives
  // 195 - 58 - 20 = 117; from 420 on the limit holds.
  const size = Math.min(useWindowDimensions().width / 2 - bothWidth - 20, 132)
  return (
    <View style={styles.block}>
      <AppText font="bold_16">{t('breastfeeding_pump.duration')}</AppText>
      <View style={styles.sides}>
        <SideTimer side="left" size={size} isLocked={isLocked} />
        <View style={[styles.between, { height: size }]}>
          <BothControl isLocked={isLocked} />
        </View>
        <SideTimer side="right" size={size} isLocked={isLocked} />
      </View>
      <PausedLine />
    </View>
  )
}

/**
 * One breast's button with its time below. `side` picks the stopwatch and is also part of the
 * translation keys, so a new side would need its own texts.
 */
function SideTimer({ side, size, isLocked }: { side: Side; size: number; isLocked: boolean }) {
  const { isDark } = useAppearance()
  const { isRunning, handleStartPause } = useStartPause(side)
  // Only the language is passed to the drawing, without the region: "de-DE" becomes "de".
  const language = currentLocale().slice(0, 2)
  // Spoken together with what a press will do, such as "Left Timer, Pause" while it runs. The
  // screen's tests find the buttons by exactly these names.
  const name = t(`breastfeeding_pump.${side}_timer`)
  return (
    <View style={styles.side}>
      <View style={styles.button}>
        <StopwatchButton
          isRunning={isRunning}
          label={t('sleep.pause')}
          icon={<BreastDrawing side={side} language={language} size={size - 16} isDark={isDark} />}
          accessibilityLabel={`${name}, ${t(isRunning ? 'sleep.pause' : 'sleep.start')}`}
          size={size}
          disabled={isLocked}
          onPress={handleStartPause}
        />
      </View>
      <DurationField
        isSmall
        stopwatch={side}
        timeLabel={t(`breastfeeding_pump.${side}_hrs_separator`)}
        pickerTitle={t(`breastfeeding_pump.${side}_duration`)}
        isLocked={isLocked}
      />
    </View>
  )
}

function BothControl({ isLocked }: { isLocked: boolean }) {
  const dispatch = useAppDispatch()
  const { accent, line } = useAppearance()
  // The state holds the text 'true', not a boolean; anything else, null included, counts as off.
  const isOn = useAppSelector(({ timer }) => timer.bfBothButtonState === 'true')
  return (
    <Touchable
      selected={isOn}
      disabled={isLocked}
      onPress={() => dispatch(TimerActions.toggleBothSides())}
      style={[styles.both, { backgroundColor: isOn ? accent : line }]}
    >
      <FittedText
        numberOfLines={2}
        maxFontSizeMultiplier={fontScaleCap.button}
        font="bold_14"
        color={isOn ? 'onAccent' : 'text'}
        align="center"
      >
        {t('breastfeeding_pump.both')}
      </FittedText>
    </Touchable>
  )
}

/** It always takes its room, so that nothing moves under the thumb at a pause. */
function PausedLine() {
  // Paused means that there is a session but it isn't running. Before the first start there is no
  // session, and the line stays unseen.
  const isPaused = useAppSelector(
    ({ timer }) =>
      Boolean(timer.sessions.breastfeeding) && !isSessionRunning(timer, 'breastfeeding'),
  )
  // The text is rendered in either case and only made transparent, which keeps its height.
  // `aria-hidden` is needed besides, because a screen reader would still read transparent text.
  return (
    <AppText
      aria-hidden={!isPaused}
      font="bold_14"
      color="secondaryText"
      align="center"
      style={!isPaused && styles.unseen}
    >
      {t('breastfeeding_pump.breastfeeding_paused')}
    </AppText>
  )
}

/**
 * The margins of `between` are (12 - 58) / 2 = -23 on each side, so the column is 58 wide but
 * takes only 12 from the row. It therefore overlaps its neighbours, and their `box-none` lets
 * touches on their empty parts through to what lies beneath.
 */
const styles = StyleSheet.create({
  block: { gap: 10, marginBottom: -10 },
  /** Left stays left, also where the app is mirrored. */
  sides: { flexDirection: isRtl() ? 'row-reverse' : 'row' },
  side: { flex: 1, gap: 12, pointerEvents: 'box-none' },
  button: { alignItems: 'center', pointerEvents: 'box-none' },
  /** Reaches into both columns, whose times need more of the width than their buttons. */
  between: { width: bothWidth, marginHorizontal: (12 - bothWidth) / 2, justifyContent: 'center' },
  both: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 4,
    borderRadius: 12,
  },
  unseen: { opacity: 0 },
})
