import { useCallback, useState } from 'react'
import { useFocusEffect } from '@react-navigation/native'

import { GlobalConstants } from '#/shell/constants'
import { countryCode } from '#/shell/locale'
import { getVolumeUnits } from '#/shell/units'
import { useAppSelector } from '#/state/hooks'

/** Whether amounts show in imperial units. The setting is read whenever the screen comes forward. */
export function useImperialUnits(): boolean {
  const units = useAppSelector(({ user }) => user.userProfile?.mother?.units)
  const [isImperial, setImperial] = useState(
    units ? units === GlobalConstants.UNIT_IMPERIAL : countryCode() === 'US',
  )
  const read = useCallback(() => {
    void getVolumeUnits().then((unit) => setImperial(unit === 'oz'))
  }, [])
  useFocusEffect(read)
  return isImperial
}
