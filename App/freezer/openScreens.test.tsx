import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { type TestApp } from '#/services/testApp'
import { mergeFromServer, removeUnlistedMilk } from '#/storage/merge'
import { getContainerInStock } from '#/storage/freezer'
import { markMoment } from '#/storage/underway'
import { openScreen, patience, shows } from '#/testing/screens'
import { isClosed, press, settled, startFamily } from '#/testing/visits'

import { EditVirtualFreezerInventory, MoveMilkInventoryScreen } from '.'

// The long list draws no row without a layout.
jest.mock('@shopify/flash-list', () => ({ FlashList: jest.requireActual('react-native').FlatList }))

jest.setTimeout(30_000)

const frozen = {
  ...{ id: 'bag', userId: 'nora@example.com', trackingMethod: 2, createdFrom: '' },
  ...{ containerType: 2, number: 7, location: 2, tray: 1, amount: 100, unit: 'ml' },
  ...{ trackAt: '2026-01-01T10:00:00Z', expireAt: '2099-01-01T10:00:00Z', movedAt: '' },
  ...{ isConsumed: false, consumedBy: '', consumedAt: '', isExpired: false, isDeleted: false },
}

/** What a download brings while the screen is open. */
function download(changes: Partial<typeof frozen>) {
  const bag = { ...frozen, ...changes }
  app.server.store.put('milkContainers', { ...bag, memberId: 'nora', familyId: 'nora' })
  return act(() => mergeFromServer('VirtualFreezerSchema', [bag], markMoment()))
}
const downloadWithout = () => act(() => removeUnlistedMilk(['bag'], markMoment()))

let app: TestApp
beforeEach(async () => {
  app = await startFamily()
  await download({})
})
afterEach(() => app.stop())

test('the choice of milk to move shows where the milk is now, and none that is gone', async () => {
  const bag = await getContainerInStock('bag')
  await openScreen(app, MoveMilkInventoryScreen, 'MoveMilkInventory', { inventoryItems: [bag!] })
  await press(/Bag 7/, 'radio')
  await shows('Move To Fridge')
  await download({ location: 1, movedAt: '2026-01-02T10:00:00Z' })
  await shows('Move To Freezer')
  await downloadWithout()
  await shows('No data available')
})

describe('a container that is open to be corrected', () => {
  const field = () => screen.getByDisplayValue(/^\d+$/)
  beforeEach(async () => {
    const data = await getContainerInStock('bag')
    const parameters = { data: data!, isFrom: 'virtualFreezer' } as const
    await openScreen(app, EditVirtualFreezerInventory, 'EditVirtualFreezerInventory', parameters)
    await settled()
  })

  test('shows what somebody else has corrected, until the user enters an amount', async () => {
    await download({ amount: 80 })
    await waitFor(() => expect(field()).toHaveProp('value', '80'), patience)
    fireEvent(field(), 'focus')
    fireEvent.changeText(field(), '90')
    await download({ amount: 60, location: 1 })
    await shows(/Fridge/)
    expect(field()).toHaveProp('value', '90')
    await press('SAVE')
    expect(await getContainerInStock('bag')).toMatchObject({ amount: 90, location: 1 })
  })

  test('closes once the phone has the change, though the server gives no answer', async () => {
    app.server.faults.add({ reply: 'vanish' })
    fireEvent.changeText(field(), '90')
    await press('SAVE')
    expect(isClosed()).toBe(true)
    expect(await getContainerInStock('bag')).toMatchObject({ amount: 90, isSync: false })
  })

  test('says so when the milk is gone', async () => {
    await downloadWithout()
    await shows(/no longer in the storage/)
  })
})
