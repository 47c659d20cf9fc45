const firstWait = 5_000
const longestWait = 5 * 60_000

/** Runs a task again after it failed, and waits twice as long after each further failure. */
export function createRetry(task: () => void) {
  let wait = firstWait
  let timer: ReturnType<typeof setTimeout> | undefined

  function cancel() {
    clearTimeout(timer)
    timer = undefined
  }

  return {
    /** To be told how each run of the task ended. */
    report(hasSucceeded: boolean) {
      cancel()
      if (!hasSucceeded) timer = setTimeout(task, wait)
      wait = hasSucceeded ? firstWait : Math.min(wait * 2, longestWait)
    },
    cancel,
  }
}
