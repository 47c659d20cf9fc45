/** Makes a function that runs the tasks it is given one after another, whatever becomes of each. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve()
  return <Result>(task: () => Promise<Result>): Promise<Result> => {
    const result = last.then(task, task)
    last = result.catch(() => undefined)
    return result
  }
}

/**
 * Makes a function that starts a task which never fails. Calls that come while the task runs lead to
 * one more run: a download writes many times in a row, and one read takes in all that came before it.
 */
export function coalesce(task: () => Promise<void>): () => void {
  let isRunning = false
  let isWanted = false
  async function run() {
    isRunning = true
    while (isWanted) {
      isWanted = false
      await task()
    }
    isRunning = false
  }
  return () => {
    isWanted = true
    if (!isRunning) void run()
  }
}
