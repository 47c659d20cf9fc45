/** The one clock. Everything that needs the current moment asks here, so that tests can set it. */
let readClock = () => Date.now()

/** Milliseconds since 1970. */
export function now(): number {
  return readClock()
}

/** For tests and demonstrations: replaces the clock until the returned function is called. */
export function replaceClock(clock: () => number): () => void {
  const previous = readClock
  readClock = clock
  return () => {
    readClock = previous
  }
}
