import { useEffect, useState } from 'react'

import { onUnitsChange } from '#/shell/units'

/**
 * Something that depends on the user's units, once it has been read. It is read again as soon as the
 * units change, also in a screen that is not in front. `read` must be the same function each time.
 */
export function useUnitSetting<Setting>(read: () => Promise<Setting>): Setting | undefined {
  const [setting, setSetting] = useState<Setting>()
  useEffect(() => {
    const update = () => void read().then(setSetting)
    update()
    return onUnitsChange(update)
  }, [read])
  return setting
}
