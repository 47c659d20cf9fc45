/*
 * Checks the button's words and its destination against one table, since both follow from the same
 * connection and pumps. The rows with two models fix the precedence: strideo comes before glimra
 * whatever their order in the list, and glimra before a model without a rule of its own.
 */
import { type PairedPumpEntry } from '#/state/home/pumpLink'

import { canPumpNow, pumpButtonTarget } from './pumpButton'

const pump = (modelNumber: string): PairedPumpEntry => ({
  pumpId: modelNumber,
  name: modelNumber,
  modelNumber,
  device: {},
  isOnline: false,
})

test.each([
  ['a connected pump', true, true, ['strideo', 'glimra'], true, 'liveSession'],
  ['a connected pump that is not identified', true, false, ['strideo'], false, 'liveSession'],
  ['pumps of both models', false, false, ['glimra', 'strideo'], true, 'manualStrideoSession'],
  ['the pump with an app of its own', false, false, ['calyra', 'glimra'], true, 'glimraApp'],
  ['other pumps', false, false, ['calyra'], false, 'pairedPumps'],
  ['no pump', false, false, [], false, 'pumpSetup'],
])('%s', (_which, isConnected, isKnown, models, pumpsNow, target) => {
  const pumps = models.map(pump)
  expect(canPumpNow(isConnected, isKnown, pumps)).toBe(pumpsNow)
  expect(pumpButtonTarget(isConnected, pumps)).toBe(target)
})
