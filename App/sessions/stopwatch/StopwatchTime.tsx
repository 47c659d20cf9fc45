import { type AppTextProps } from '#/components/AppText'
import { CustomTimerOnly } from '#/components/timer'
import { useAppSelector } from '#/state/hooks'
import { secondsOf, type Stopwatch } from '#/state/timer'

interface Props extends Omit<AppTextProps, 'children'> {
  stopwatch: Stopwatch
  /** Out of sight, it keeps its text and is not drawn again. */
  isFrozen?: boolean
}

/** The only view that follows a count, so that nothing else is drawn again each second. */
export function StopwatchTime({ stopwatch, isFrozen = false, ...props }: Props) {
  const seconds = useAppSelector(
    ({ timer }) => secondsOf(timer, stopwatch),
    (one, other) => isFrozen || one === other,
  )
  return <CustomTimerOnly _timer={seconds} {...props} />
}
