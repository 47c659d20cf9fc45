/*
 * Opens the freezer screen on a phone without records and checks which texts about the stock
 * appear, and in which order. The mocked header and empty notice write their texts into one shared
 * set instead of drawing them. Each case compares that set with the exact sequence expected.
 */
import { waitFor } from '@testing-library/react-native'

import { type TestApp } from '#/services/testApp'
import type * as freezer from '#/storage/freezer'
import { openScreen, patience } from '#/testing/screens'
import { startFamily } from '#/testing/visits'

import { FreezerTrackingScreen } from '..'

/**
 * A set keeps the order of first insertion and drops repeats, so further renders with the same
 * text don't disturb the comparison. Jest lets a mock factory use an outer variable only if its
 * name starts with `mock`.
 */
const mockShown = new Set<string>()
jest.mock('./VirtualFreezer', () => ({
  VirtualFreezer: ({ summary }: { summary: string }) => void mockShown.add(summary),
}))
jest.mock('./NoMilk', () => ({ NoMilk: () => void mockShown.add('No data available') }))

// The long list draws no row without a layout.
jest.mock('@shopify/flash-list', () => ({ FlashList: jest.requireActual('react-native').FlatList }))

// A phone takes a moment to read its own records.
jest.mock('#/storage/freezer', () => {
  const storage = jest.requireActual<typeof freezer>('#/storage/freezer')
  async function getStock(...owner: Parameters<typeof freezer.getStock>) {
    const stock = await storage.getStock(...owner)
    // The pause keeps the screen without records long enough for a too early total or notice to be
    // caught.
    await new Promise((end) => setTimeout(end, 50))
    return stock
  }
  return { ...storage, getStock }
})

let app: TestApp
beforeEach(async () => {
  app = await startFamily()
  mockShown.clear()
})
afterEach(() => app.stop())

test.each([
  [100, ['', 'Total: 100 ml']],
  [undefined, ['', 'Total: 0 ml', 'No data available']],
])('on a new phone, the list of %s ml says only what is so', async (amount, texts) => {
  if (amount) {
    app.server.store.put('milkContainers', {
      ...{ id: 'bag', memberId: 'nora', familyId: 'nora', amount, unit: 'ml' },
      ...{ containerType: 2, number: 7, location: 2, tray: 1, createdFrom: '' },
      ...{ trackAt: '2026-01-01T10:00:00Z', expireAt: '2099-01-01T10:00:00Z', movedAt: '' },
      ...{ trackingMethod: 2, isConsumed: false, consumedBy: '', consumedAt: '', isExpired: false },
    })
  }
  await openScreen(app, FreezerTrackingScreen, 'FreezerTrackingScreen')
  // The last text marks the end of the sequence; the exact comparison must wait for it.
  await waitFor(() => expect([...mockShown]).toContain(texts.at(-1)), patience)
  expect([...mockShown]).toEqual(texts)
})
