import { useUnitSetting } from '#/components/useUnitSetting'
import { GlobalConstants } from '#/shell/constants'
import { getChosenUnits } from '#/shell/units'

/** Whether weeks begin on Sunday, as they do until the user has chosen metric units. */
export function useIsImperial(): boolean {
  const units = useUnitSetting(getChosenUnits)
  return !units || units === GlobalConstants.UNIT_IMPERIAL
}
