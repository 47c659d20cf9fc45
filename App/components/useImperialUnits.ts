import { GlobalConstants } from '#/shell/constants'
import { phoneUnits, usesImperialUnits } from '#/shell/units'
import { useAppSelector } from '#/state/hooks'

import { useUnitSetting } from './useUnitSetting'

/** Whether amounts show in imperial units. The profile answers until the setting has been read. */
export function useImperialUnits(): boolean {
  const units = useAppSelector(({ user }) => user.userProfile?.mother?.units)
  const isImperial = useUnitSetting(usesImperialUnits)
  return isImperial ?? (units || phoneUnits()) === GlobalConstants.UNIT_IMPERIAL
}
