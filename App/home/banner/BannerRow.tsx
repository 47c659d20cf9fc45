/*
 * Draws one pressable row of the banner: a drawing, a title and a running time. A row with a
 * stopwatch shows that stopwatch's time and, when it is not counting, the word for paused; a row
 * without one gets a Bluetooth badge and the seconds from the pump. Out of sight, the row is
 * disabled and its time is frozen.
 */
import { StyleSheet, View } from 'react-native'
import { useStore } from 'react-redux'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { FittedText } from '#/components/fittedText'
import { fontScaleCap } from '#/components/fontScale'
import { CustomTimerOnly } from '#/components/timer'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { TrackingDrawing } from '#/Images/trackings'
import { secondsOnPump, StopwatchTime } from '#/sessions'
import { Colors } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'
import { isCounting } from '#/state/timer'

import { type Row } from './rows'

interface Props {
  row: Row
  /** It is the page in view, and no screen covers it. */
  isInSight: boolean
}

/** With a role of its own, the time would not be read as part of the button's name. */
const timeLook = {
  role: undefined,
  font: 'bold_18',
  maxFontSizeMultiplier: fontScaleCap.button,
} as const

export function BannerRow({ row: { title, drawing, stopwatch, open }, isInSight }: Props) {
  // The store itself is taken so that the press can read the timer state of that moment, without a
  // render at each timer change.
  const store = useStore<RootState>()
  const { isDark } = useAppearance()
  // For a pump row this is undefined, so the paused label does not appear there.
  const isPaused = useAppSelector(({ timer }) => stopwatch && !isCounting(timer, stopwatch))
  return (
    <Touchable
      disabled={!isInSight}
      onPress={() => open(store.getState().timer)}
      style={styles.row}
    >
      <View style={styles.picture}>
        <TrackingDrawing kind={drawing} size={40} isDark={isDark} />
        {!stopwatch && (
          <View style={styles.badge}>
            <Icon name="bluetooth" size={14} color={Colors.rgb_000000} />
          </View>
        )}
      </View>
      <FittedText font="bold_14" numberOfLines={2} maxFontSizeMultiplier={fontScaleCap.button}>
        {t(title)}
      </FittedText>
      <View style={styles.time}>
        {stopwatch ? (
          <StopwatchTime stopwatch={stopwatch} isFrozen={!isInSight} {...timeLook} />
        ) : (
          <PumpTime isFrozen={!isInSight} />
        )}
        {isPaused && (
          <AppText font="regular_12" maxFontSizeMultiplier={fontScaleCap.button}>
            {t('tracking.paused')}
          </AppText>
        )}
      </View>
    </Touchable>
  )
}

/**
 * A component of its own, so that the selector runs only for a pump row and a new second renders
 * just the time, not the whole row.
 */
function PumpTime({ isFrozen }: { isFrozen: boolean }) {
  // While frozen, any two values count as equal, so new seconds from the pump cause no render and
  // the last one shown stays. When isFrozen turns false, that render picks up the current value.
  const seconds = useAppSelector(secondsOnPump, (one, other) => isFrozen || one === other)
  return <CustomTimerOnly _timer={seconds} {...timeLook} />
}

/**
 * The automatic start margin of the time takes up the free width and pushes it to the far end of
 * the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 70, paddingHorizontal: 16 },
  picture: { padding: 2, borderRadius: 22, backgroundColor: Colors.white },
  badge: {
    position: 'absolute',
    top: -4,
    end: -6,
    padding: 3,
    borderRadius: 10,
    backgroundColor: Colors.rgb_ffcd00,
  },
  time: { alignItems: 'flex-end', marginStart: 'auto' },
})
