/** In which units the user measures, and how much an entry field takes in them. */
import { GlobalConstants } from '#/shell/constants'
import { countryCode } from '#/shell/locale'
import { getStoredText } from '#/shell/storedValues'

/** As the user has chosen, else as it is usual where the phone is. */
async function byUnitSystem<Value>(imperial: Value, metric: Value): Promise<Value> {
  const chosen = await getStoredText(GlobalConstants.UNITS)
  const isImperial = chosen ? chosen === GlobalConstants.UNIT_IMPERIAL : countryCode() === 'US'
  return isImperial ? imperial : metric
}

export const getVolumeUnits = () => byUnitSystem<'oz' | 'ml'>('oz', 'ml')
export const getWeightUnits = () => byUnitSystem(GlobalConstants.UNIT_LB, GlobalConstants.UNIT_KG)
export const getHeightUnits = () => byUnitSystem(GlobalConstants.UNIT_INCH, GlobalConstants.UNIT_CM)

export const getVolumeMaxValue = () => byUnitSystem(34, 1006)
export const getWeightMaxvalue = () => byUnitSystem(45, 20.5)
export const getHeightMaxvalue = () => byUnitSystem(48, 122)
