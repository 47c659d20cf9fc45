/** Counts running tasks. Follow a chain of requests as one task, or it looks idle between two of them. */
export function createActivity(onChange: (isBusy: boolean) => void) {
  let tasks = 0
  return {
    isBusy: () => tasks > 0,

    async follow<Result>(task: Promise<Result>): Promise<Result> {
      tasks += 1
      if (tasks === 1) onChange(true)
      try {
        return await task
      } finally {
        tasks -= 1
        if (tasks === 0) onChange(false)
      }
    },
  }
}
