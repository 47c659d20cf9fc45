import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useState } from 'react'
import { type ColorValue, StyleSheet } from 'react-native'

import { AppText } from '#/components/AppText'
import { Colors, Fonts } from '#/shell/theme'

import { timerText } from './timerText'

export type TimerCommand = 'start' | 'pause' | 'reset' | 'stop'

export interface TimerHandle {
  /** All but "stop" bring the display up to date, also with a count of 0. */
  handleTimerFromParent(command: TimerCommand, seconds?: number, purpose?: string): void
}

interface Props {
  /** Seconds. */
  _timer?: number
  /** Called with each count that is shown. */
  getTimeValues: (seconds: number) => void
  /** Shows the count at once. */
  initStart?: boolean
  textColor?: ColorValue
  ref?: Ref<TimerHandle>
}

/**
 * Shows a duration that its parent counts. It follows a count that rises; one that falls to 0 leaves
 * the last value in view until a command comes.
 */
export function CustomTimerOnly(props: Props) {
  const { _timer: count = 0, getTimeValues, initStart = false, textColor = 'black', ref } = props
  const [display, setDisplay] = useState({
    seconds: 0,
    count,
    isAsked: initStart,
    /** How often a count was shown. */
    times: 0,
  })
  const { seconds, times } = display

  if (display.isAsked || count !== display.count) {
    const isNew = display.isAsked || count > 0
    setDisplay({
      seconds: isNew ? count : seconds,
      count,
      isAsked: false,
      times: isNew ? times + 1 : times,
    })
  }

  const report = useEffectEvent(() => getTimeValues(seconds))
  useEffect(() => {
    if (times > 0) report()
  }, [times])

  useImperativeHandle(ref, () => ({
    handleTimerFromParent(command) {
      if (command !== 'stop') setDisplay((before) => ({ ...before, isAsked: true }))
    },
  }))

  return (
    <AppText role="timer" style={[CustomTimerOnlyStyles.timerTextStyle, { color: textColor }]}>
      {timerText(seconds)}
    </AppText>
  )
}

export const CustomTimerOnlyStyles = StyleSheet.create({
  timerTextStyle: {
    ...Fonts.style.regular_14,
    marginHorizontal: 10,
    fontVariant: ['tabular-nums'],
    color: Colors.rgb_70898d8d,
  },
})
