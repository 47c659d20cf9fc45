/** Knows whether anything is under way. A chain is followed as a whole, so that its links leave no gap. */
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
