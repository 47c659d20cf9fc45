import { useEffect, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'

import { getVolumeMaxValue, getVolumeUnits } from '#/shell/units'

export interface VolumeSetting {
  unit: 'ml' | 'oz'
  /** The most that can be entered. */
  maximum: number
}

/** The user's unit, once it has been read. It is read again whenever the screen comes forward. */
export function useVolumeUnit(): VolumeSetting | undefined {
  const isFocused = useIsFocused()
  const [setting, setSetting] = useState<VolumeSetting>()
  useEffect(() => {
    if (!isFocused) return
    void Promise.all([getVolumeUnits(), getVolumeMaxValue()]).then(([unit, maximum]) =>
      setSetting({ unit: unit === 'oz' ? 'oz' : 'ml', maximum }),
    )
  }, [isFocused])
  return setting
}
