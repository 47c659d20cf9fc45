/** The one clock. Everything that needs the current moment asks here, so that tests can set it. */
let readClock = () => Date.now()
let readSteadyClock = () => performance.now()

/** Milliseconds since 1970. */
export function now(): number {
  return readClock()
}

/**
 * Whole milliseconds since some moment, as a stopwatch counts them: nobody can set this clock. But it may
 * stand still while the phone sleeps.
 */
export function steadyNow(): number {
  return Math.round(readSteadyClock())
}

/** For tests and demonstrations: replaces the clock, or both, until the returned function is called. */
export function replaceClock(clock: () => number, steadyClock = clock): () => void {
  const previous = [readClock, readSteadyClock] as const
  readClock = clock
  readSteadyClock = steadyClock
  return () => {
    ;[readClock, readSteadyClock] = previous
  }
}
