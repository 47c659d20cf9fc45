import { useEffect, useState } from 'react'

import { GlobalConstants } from '#/shell/constants'
import { getStoredText } from '#/shell/storedValues'

/** Whether weeks begin on Sunday, as they do until the user has chosen metric units. */
export function useIsImperial(): boolean {
  const [isImperial, setImperial] = useState(true)
  useEffect(() => {
    void getStoredText(GlobalConstants.UNITS).then((units) =>
      setImperial(!units || units === GlobalConstants.UNIT_IMPERIAL),
    )
  }, [])
  return isImperial
}
