/*
 * Checks which units and limits follow from the phone's language and a stored choice. Each row of
 * the table loads the unit module anew under its own language and compares six answers with one of
 * two lists.
 */
import type * as Locale from '#/platform/locale/index.test-twin'

import type * as UnitSystem from './unitSystem'

/** The phone's language is read once when the app starts. */
async function unitsOn(phone: string, chosen?: string) {
  // A module kept from an earlier row would still know that row's language. The new one must be
  // set before the unit module is loaded.
  jest.resetModules()
  jest
    .requireActual<typeof Locale>('#/platform/locale/index.test-twin')
    .setDeviceLocale({ languages: [phone] })
  if (chosen) localStorage.setItem('kv:units', chosen)
  const system = jest.requireActual<typeof UnitSystem>('./unitSystem')
  return Promise.all([
    system.getVolumeUnits(),
    system.getWeightUnits(),
    system.getHeightUnits(),
    system.getVolumeMaxValue(),
    system.getWeightMaxvalue(),
    system.getHeightMaxvalue(),
  ])
}

/**
 * In the order in which `unitsOn` asks: the units of volume, weight and height, then their limits.
 */
const imperial = ['oz', 'lb', 'inch', 34, 45, 48]
const metric = ['ml', 'Kg', 'cm', 1006, 20.5, 122]

// A stored choice outranks the phone: the last two rows turn round what the first two expect.
test.each([
  ['an American phone', 'en-US', undefined, imperial],
  ['a German phone', 'de-DE', undefined, metric],
  ['a phone without a region', 'fr', undefined, imperial],
  ['an American phone whose user chose metric units', 'en-US', 'metrical', metric],
  ['a German phone whose user chose imperial units', 'de-DE', 'imperial', imperial],
])('%s', async (_, phone, chosen, units) => {
  expect(await unitsOn(phone, chosen)).toEqual(units)
})
