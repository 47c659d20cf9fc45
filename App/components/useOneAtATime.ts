import { useRef, useState } from 'react'

/**
 * Runs one piece of work at a time. While one is under way, `run` starts no other and resolves to
 * nothing: the second of two quick touches comes before `isBusy` has disabled the button.
 */
export function useOneAtATime() {
  const [isBusy, setBusy] = useState(false)
  const isRunning = useRef(false)

  async function run<Result>(work: () => Promise<Result>): Promise<Result | undefined> {
    if (isRunning.current) return undefined
    isRunning.current = true
    setBusy(true)
    return new Promise<Result>((resolve) => resolve(work())).finally(() => {
      isRunning.current = false
      setBusy(false)
    })
  }

  return { run, isBusy }
}
