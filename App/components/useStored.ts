import { useEffect, useEffectEvent, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'

import { onRecordsChanged } from '#/storage/changes'
import { orElse } from '#/storage/failure'
import { coalesce } from '#/storage/queue'
import { type RecordType } from '#/storage/records'

export interface Stored<Value> {
  /** Nothing until the first read has ended. */
  value: Value | undefined
  /** As `value`, but that of the subject before while this one's is being read. */
  lastValue: Value | undefined
  /** The database could not be read, and there is nothing older to show. */
  hasFailed: boolean
  readAgain: () => void
}

/**
 * What `read` finds in the local database. While the screen is in front, it is read again after each
 * write of one of `types`. `subject` stands for all that `read` depends on: what was read for one
 * subject is never the `value` of another.
 */
export function useStored<Value>(
  types: readonly RecordType[],
  subject: unknown,
  read: () => Promise<Value>,
): Stored<Value> {
  const key = JSON.stringify(subject)
  const isInFront = useIsFocused()
  const [attempt, setAttempt] = useState(0)
  const [last, setLast] = useState<{ key: string; value?: Value; hasFailed: boolean }>()
  const readNow = useEffectEvent(read)
  const isAffected = useEffectEvent((written: ReadonlySet<RecordType>) =>
    types.some((type) => written.has(type)),
  )

  useEffect(() => {
    if (!isInFront) return undefined
    let isCurrent = true
    const load = coalesce(async () => {
      const found = await orElse(undefined, async () => ({ value: await readNow() }))
      if (!isCurrent) return
      setLast((shown) =>
        !found && shown?.key === key ? shown : { key, value: found?.value, hasFailed: !found },
      )
    })
    load()
    const stop = onRecordsChanged((written) => {
      if (isAffected(written)) load()
    })
    return () => {
      isCurrent = false
      stop()
    }
  }, [key, isInFront, attempt])

  const shown = last?.key === key ? last : undefined
  return {
    value: shown?.value,
    lastValue: last?.value,
    hasFailed: shown?.hasFailed ?? false,
    readAgain: () => setAttempt((count) => count + 1),
  }
}
