import { useState } from 'react'
import { Keyboard } from 'react-native'

import { useScreenSignal } from '#/components/screen'
import { useOneAtATime } from '#/components/useOneAtATime'
import { report } from '#/shell/report'

/**
 * Runs the task of a button while the user waits. A second press is ignored until it has ended.
 * The problem that it resolves to stays until `dismiss`; an exception is the problem "failed".
 */
export function useAttempt<Problem = never>(screen: string) {
  const { run, isBusy } = useOneAtATime()
  const closed = useScreenSignal()
  const [problem, setProblem] = useState<Problem | 'failed'>()

  /** The signal tells the task that the screen has closed. */
  const attempt = (task: (signal: AbortSignal) => Promise<Problem | 'failed' | void>) =>
    run(async () => {
      Keyboard.dismiss()
      setProblem(undefined)
      const met = await task(closed).catch((error: unknown) => {
        report(error, screen)
        return 'failed' as const
      })
      setProblem(met ?? undefined)
    })

  return { attempt, isBusy, problem, dismiss: () => setProblem(undefined) }
}
