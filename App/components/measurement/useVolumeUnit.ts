import { useUnitSetting } from '#/components/useUnitSetting'
import { getVolumeMaxValue, getVolumeUnits } from '#/shell/units'

export interface VolumeSetting {
  unit: 'ml' | 'oz'
  /** The most that can be entered. */
  maximum: number
}

async function readVolumeSetting(): Promise<VolumeSetting> {
  const [unit, maximum] = await Promise.all([getVolumeUnits(), getVolumeMaxValue()])
  return { unit, maximum }
}

/** The user's unit for milk, once it has been read. */
export const useVolumeUnit = () => useUnitSetting(readVolumeSetting)
