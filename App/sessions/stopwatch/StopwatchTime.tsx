import { type AppTextProps } from '#/components/AppText'
import { CustomTimerOnly, timerText } from '#/components/timer'
import { useAppSelector } from '#/state/hooks'
import { secondsOf, type Stopwatch } from '#/state/timer'

interface Props extends Omit<AppTextProps, 'children'> {
  stopwatch: Stopwatch
  /** What it times, for whoever can't see where the time stands. */
  name?: string
  /** Out of sight, it keeps its text and is not drawn again. */
  isFrozen?: boolean
}

/** The only view that follows a count, so that nothing else is drawn again each second. */
export function StopwatchTime({ stopwatch, name, isFrozen = false, ...props }: Props) {
  const seconds = useAppSelector(
    ({ timer }) => secondsOf(timer, stopwatch),
    (one, other) => isFrozen || one === other,
  )
  const label = name && `${name} ${timerText(seconds)}`
  return <CustomTimerOnly _timer={seconds} aria-label={label} {...props} />
}
