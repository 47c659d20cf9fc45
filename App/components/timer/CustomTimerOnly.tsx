import { StyleSheet } from 'react-native'

import { AppText, type AppTextProps } from '#/components/AppText'

import { timerText } from './timerText'

interface Props extends Omit<AppTextProps, 'children'> {
  /** Seconds. */
  _timer: number
}

/** Shows a duration that is counted elsewhere. Its digits are of one width, so the text stands still. */
export function CustomTimerOnly({ _timer: seconds, style, ...props }: Props) {
  return (
    <AppText role="timer" font="regular_14" {...props} style={[styles.time, style]}>
      {timerText(seconds)}
    </AppText>
  )
}

const styles = StyleSheet.create({ time: { fontVariant: ['tabular-nums'] } })
