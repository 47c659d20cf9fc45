import { useEffect, useRef, useState } from 'react'
import { Keyboard } from 'react-native'

import { report } from '#/shell/report'

/**
 * Runs the task of a button while the user waits. A second press is ignored until it has ended.
 * The problem that it resolves to stays until `dismiss`; an exception is the problem "failed".
 */
export function useAttempt<Problem = never>(screen: string) {
  const [isBusy, setBusy] = useState(false)
  const [problem, setProblem] = useState<Problem | 'failed'>()
  const running = useRef<AbortController>(undefined)
  useEffect(() => () => running.current?.abort(), [])

  /** The signal tells the task that the screen has closed. */
  async function attempt(task: (signal: AbortSignal) => Promise<Problem | 'failed' | void>) {
    if (running.current) return
    running.current = new AbortController()
    Keyboard.dismiss()
    setBusy(true)
    setProblem(undefined)
    const met = await task(running.current.signal).catch((error: unknown) => {
      report(error, screen)
      return 'failed' as const
    })
    running.current = undefined
    setBusy(false)
    setProblem(met ?? undefined)
  }

  return { attempt, isBusy, problem, dismiss: () => setProblem(undefined) }
}
