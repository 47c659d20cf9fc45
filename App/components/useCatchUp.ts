import { useEffect, useEffectEvent } from 'react'

import { onCatchUp } from '#/services/catchUp'

/** Calls back when the app catches up with the server, for answers that the database doesn't hold. */
export function useCatchUp(action: () => unknown): void {
  const ask = useEffectEvent(action)
  useEffect(() => onCatchUp(() => ask()), [])
}
