import { useEffect, useState } from 'react'

import { GlobalConstants } from '#/shell/constants'
import { getStoredText, storeText } from '#/shell/storedValues'

const { IS_VIRTUAL_FREEZER } = GlobalConstants

/** Whether breast milk comes from the storage, as the user left it. Nothing until it has been read. */
export function useStorageSwitch() {
  const [isOn, setOn] = useState<boolean>()
  useEffect(() => {
    void getStoredText(IS_VIRTUAL_FREEZER).then((stored) => setOn((stored ?? 'true') === 'true'))
  }, [])
  const turn = (on: boolean) => {
    setOn(on)
    void storeText(IS_VIRTUAL_FREEZER, String(on))
  }
  return [isOn, turn] as const
}
