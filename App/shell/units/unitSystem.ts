/** In which units the user measures, and how much an entry field takes in them. */
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { countryCode } from '#/shell/locale'
import { getStoredText } from '#/shell/storedValues'
import { createSignal } from '#/storage/signal'

const { UNITS, UNIT_IMPERIAL, UNIT_METRICAL } = GlobalConstants

/** What is usual where the phone is. */
export const phoneUnits = () => (countryCode() === 'US' ? UNIT_IMPERIAL : UNIT_METRICAL)

/** Null until the user has chosen. */
export const getChosenUnits = () => getStoredText(UNITS)

const changes = createSignal<void>()

/** Stores the user's choice, and tells every view that shows a unit. */
export async function storeUnits(units: string): Promise<void> {
  const before = await getChosenUnits()
  await keyValueStore.setItem(UNITS, units)
  if (units !== (before ?? '')) changes.emit()
}

/** Returns the function that ends the listening. */
export const onUnitsChange = changes.subscribe

export async function usesImperialUnits(): Promise<boolean> {
  return ((await getChosenUnits()) ?? phoneUnits()) === UNIT_IMPERIAL
}

/** By the user's choice, or by that of an open form. */
const byUnitSystem =
  <const Value>(imperial: Value, metric: Value) =>
  async (isImperial?: boolean): Promise<Value> =>
    (isImperial ?? (await usesImperialUnits())) ? imperial : metric

export const getVolumeUnits = byUnitSystem<'oz' | 'ml'>('oz', 'ml')
export const getWeightUnits = byUnitSystem(GlobalConstants.UNIT_LB, GlobalConstants.UNIT_KG)
export const getHeightUnits = byUnitSystem(GlobalConstants.UNIT_INCH, GlobalConstants.UNIT_CM)

export const getVolumeMaxValue = byUnitSystem(34, 1006)
export const getWeightMaxvalue = byUnitSystem(45, 20.5)
export const getHeightMaxvalue = byUnitSystem(48, 122)
