import { useState } from 'react'

/** The state of a field: the stored value, which may change meanwhile, until the user enters another one. */
export function useEntered<Value>(stored: Value): [Value, (entered: Value) => void] {
  const [entered, enter] = useState<Value>()
  return [entered ?? stored, enter]
}
