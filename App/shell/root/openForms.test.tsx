/*
 * Opens three entry forms in a running test app, changes the units from metric to imperial after a
 * number was typed, and saves. The number has to stay on the screen and be stored in the unit it
 * was typed in.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'

import { BottleTrackingScreen } from '#/freezer'
import { type TestApp } from '#/services/testApp'
import { storeUnits } from '#/shell/units'
import { readRecords } from '#/storage/reads'
import { openOneOf } from '#/testing/screens'
import { isClosed, press, settled, startFamily } from '#/testing/visits'
import { GrowthScreen, WeightScreen } from '#/tracking'

const screens = { BottleTrackingScreen, GrowthScreen, WeightScreen }

let app: TestApp
afterEach(() => app.stop())

// What is stored is in the smaller unit: 4.2 becomes 4200 gram, and 55 becomes 550 mm.
test.each([
  ['BottleTrackingScreen', '120', { amountTotal: 120, amountTotalUnit: 'ml' }],
  ['WeightScreen', '4.2', { weight: 4200, weightUnit: 'gram' }],
  ['GrowthScreen', '55', { height: 550, heightUnit: 'mm' }],
] as const)(
  'the units change elsewhere while %s is open: %s is saved as it was typed',
  async (route, typed, saved) => {
    app = await startFamily()
    await storeUnits('metrical')
    await openOneOf(app, screens, route)
    await settled()
    if (route === 'BottleTrackingScreen') await press('milk formula selector', 'radio')
    // The field is found by its initial 0, so the number has to be typed before the units change.
    fireEvent.changeText(screen.getByDisplayValue('0'), typed)
    await act(() => storeUnits('imperial'))
    await settled()
    expect(screen.getByDisplayValue(typed)).toBeOnTheScreen()
    await press('SAVE')
    expect(isClosed()).toBe(true)
    expect(await readRecords('Tracking', { isDeleted: false })).toMatchObject([saved])
  },
)
