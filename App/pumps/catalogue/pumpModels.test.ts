import { analyticsLog } from '#/platform/analytics/index.web'

import { manualPump } from '../manual/manualModels'

import {
  deviceImage,
  deviceName,
  getPumpName,
  hasFrontPanelPage,
  isManualPump,
  pumpPairingEvents,
} from './pumpModels'

const models: [key: string, shown: string, isManual: boolean, pumpType?: string][] = [
  ['Verdane', 'Verdane', false, 'verdane'],
  ['CalyraPliva', 'Calyra Pliva', false, 'calyra_pliva'],
  ['Handsfree', 'Calyra Hands-free', false],
  ['OrrinTavlo', 'Orrin Tavlo', false, 'orrin_tavlo'],
  ['OrrinTavloHF', 'Orrin Tavlo Hands-free', false, 'orrintavlo_handsfree'],
  ['UnaroHandsfree', 'Unaro Hands-free', false, 'unarohandsfree'],
  ['BivraHandsfree', 'Bivra Hands-free', false, 'bivra_handsfree'],
  ['Strideo', 'Strideo Hands-free', true, 'strideo'],
  ['StrideoPro', 'Strideo Pro', true, 'strideo'],
  ['StrideoProPlus', 'Strideo Pro+', true, 'strideo'],
  ['StrideoProPlusHF', 'Strideo Pro+ Hands-free', true, 'strideo'],
  ['Glimra', 'Glimra Ondrel', true, 'glimra'],
  ['Sorvena', 'Sorvena', true],
  ['Kinvo', 'Kinvo', true],
  ['CalyraMini', 'CalyraMini', true],
]

beforeAll(() => jest.spyOn(console, 'log').mockImplementation(() => {}))

test.each(models)(
  '%s is shown as "%s", and stays that model once registered',
  (key, shown, isManual) => {
    const registered = isManual ? manualPump(key).record.name : shown
    expect(deviceName(key)).toBe(shown)
    expect([deviceImage(key).model, deviceImage(registered).model]).toEqual([key, key])
    expect(getPumpName(registered)).toBe(key)
    expect([isManualPump(key), isManualPump(registered)]).toEqual([isManual, isManual])
  },
)

test('a pairing is logged with the type of its model', async () => {
  for (const [key, , , pump_type] of models) {
    await pumpPairingEvents(key)
    const parameters = { successful_pairing: 1, pump_type }
    expect(analyticsLog.at(-1)).toEqual({ event: 'successful_pairing', parameters })
  }
})

test('an unknown name stays, with the usual picture and a guide', () => {
  expect(deviceName('My Pump')).toBe('My Pump')
  expect(deviceImage('My Pump', true)).toEqual({ model: 'CalyraPliva', isAnimated: false })
  expect(['My Pump', 'CalyraMini'].map(hasFrontPanelPage)).toEqual([true, false])
})

test('no two models without Bluetooth share an id', () => {
  const ids = models
    .filter(([, , isManual]) => isManual)
    .map(([key]) => manualPump(key).record.pumpId)
  expect(new Set(ids).size).toBe(8)
  expect(ids).not.toContain('')
})
