/*
 * Ties one AbortController to a component's life, so that late work can notice the unmount.
 */
import { useEffect, useState } from 'react'

/** Aborted when the screen closes. */
export function useScreenSignal(): AbortSignal {
  const [controller] = useState(() => new AbortController())
  useEffect(() => () => controller.abort(), [controller])
  return controller.signal
}
