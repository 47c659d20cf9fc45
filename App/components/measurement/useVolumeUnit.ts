import { useLoaded } from '#/components/useLoaded'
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

/**
 * The user's unit for milk, once it has been read. An open form keeps it, whatever she or another phone
 * of hers chooses meanwhile: what stands in its fields would be another amount. A screen that shows one
 * `form` after another says which it is.
 */
export const useVolumeUnit = (form = '') => useLoaded(form, readVolumeSetting).value
