import { useUnitSetting } from '#/components/useUnitSetting'
import { GlobalConstants } from '#/shell/constants'
import { getChosenUnits } from '#/shell/units'

/** For a calendar's `isImperial`. Weeks begin on Sunday until the user has chosen metric units. */
export function useWeekBeginsOnSunday(): boolean {
  const units = useUnitSetting(getChosenUnits)
  return !units || units === GlobalConstants.UNIT_IMPERIAL
}
