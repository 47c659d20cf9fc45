import { useEffect, useEffectEvent, useState } from 'react'

interface Loaded<Value> {
  /** Nothing until it has been loaded. */
  value: Value | undefined
  /** As `value`, but that of the subject before while this one's is being loaded. */
  lastValue: Value | undefined
}

/**
 * What `load` resolves to; it must not reject. `subject` stands for all that it depends on: it runs
 * again for each new one, and a late answer about an earlier one is dropped. For records of the
 * database there is `useStored`, which also follows their changes.
 */
export function useLoaded<Value>(subject: unknown, load: () => Promise<Value>): Loaded<Value> {
  const key = JSON.stringify(subject)
  const [last, setLast] = useState<{ key: string; value: Value }>()
  const loadNow = useEffectEvent(load)
  useEffect(() => {
    let isCurrent = true
    void loadNow().then((value) => {
      if (isCurrent) setLast({ key, value })
    })
    return () => {
      isCurrent = false
    }
  }, [key])
  return { value: last?.key === key ? last?.value : undefined, lastValue: last?.value }
}
