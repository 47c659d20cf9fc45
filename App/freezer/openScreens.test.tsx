/*
 * Runs the freezer screens against a test server while the stock changes under them. Before each
 * test a family is started and one bag of frozen milk is put on both the server and the phone.
 * `download` and `downloadWithout` then imitate a sync that arrives while a screen is open, and
 * server faults imitate delayed, refused or lost replies. The tests check what the screen shows
 * and what the phone or the server has stored afterwards.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native'

import { type TestApp } from '#/services/testApp'
import { storeUnits } from '#/shell/units'
import { mergeFromServer, removeUnlistedMilk } from '#/storage/merge'
import { getContainerInStock } from '#/storage/freezer'
import { markMoment } from '#/storage/underway'
import { openScreen, patience, shows } from '#/testing/screens'
import { isClosed, press, settled, startFamily } from '#/testing/visits'

import { EditVirtualFreezerInventory, FreezerTrackingScreen, MoveMilkInventoryScreen } from '.'

// The long list draws no row without a layout.
jest.mock('@shopify/flash-list', () => ({ FlashList: jest.requireActual('react-native').FlatList }))

const frozen = {
  ...{ id: 'bag', userId: 'nora@example.com', trackingMethod: 2, createdFrom: '' },
  ...{ containerType: 2, number: 7, location: 2, tray: 1, amount: 100, unit: 'ml' },
  ...{ trackAt: '2026-01-01T10:00:00Z', expireAt: '2099-01-01T10:00:00Z', movedAt: '' },
  ...{ isConsumed: false, consumedBy: '', consumedAt: '', isExpired: false, isDeleted: false },
}

/** What a download brings while the screen is open. */
function download(changes: Partial<typeof frozen>) {
  // Each call starts from `frozen` again, so changes from an earlier download are not carried
  // over. The server gets the same bag, or the list that the screen reads from it would bring back
  // the old values.
  const bag = { ...frozen, ...changes }
  app.server.store.put('milkContainers', { ...bag, memberId: 'nora', familyId: 'nora' })
  return act(() => mergeFromServer('VirtualFreezerSchema', [bag], markMoment()))
}
/**
 * Takes the bag off the phone alone. The server still has it, which the test with the delayed list
 * relies on.
 */
const downloadWithout = () => act(() => removeUnlistedMilk(['bag'], markMoment()))

let app: TestApp
beforeEach(async () => {
  app = await startFamily()
  // Needs the app from the line before, because `download` also writes to its server.
  await download({})
})
afterEach(() => app.stop())

test('the choice of milk to move shows where the milk is now, and none that is gone', async () => {
  const bag = await getContainerInStock('bag')
  await openScreen(app, MoveMilkInventoryScreen, 'MoveMilkInventory', { inventoryItems: [bag!] })
  await press(/Bag 7/, 'radio')
  await shows('Move To Fridge')
  // The bag is still selected, so the button has to turn round with the new location.
  await download({ location: 1, movedAt: '2026-01-02T10:00:00Z' })
  await shows('Move To Freezer')
  await downloadWithout()
  await shows('No data available')
})

test('the choice of milk to move says that there is none only when the list has been read', async () => {
  await downloadWithout()
  // The delay leaves time to see the spinner while the phone is empty and the server's list is
  // still on its way.
  app.server.faults.add({ matching: 'virtualFreezer', delay: 300 })
  // Not awaited yet, so that the state before the list arrives can be checked first.
  const opening = openScreen(app, MoveMilkInventoryScreen, 'MoveMilkInventory', {
    inventoryItems: [],
  })
  await waitFor(() => expect(screen.getByLabelText('Loading')).toBeVisible(), patience)
  expect(screen.queryByText('No data available')).toBeNull()
  await opening
  await shows(/Bag 7/)
})

test('expired milk is marked in the storage', async () => {
  await download({ expireAt: '2026-01-02T10:00:00Z' })
  await openScreen(app, FreezerTrackingScreen, 'FreezerTrackingScreen')
  await shows(/Bag 7/)
  await shows('Milk expired')
})

test('a feed of milk that has expired while the screen was open is asked about once', async () => {
  await download({ expireAt: '2026-01-02T10:00:00Z' })
  await openScreen(app, EditVirtualFreezerInventory, 'EditVirtualFreezerInventory', {
    data: (await getContainerInStock('bag'))!,
    isFrom: 'bottleTracking',
  })
  await settled()
  async function answer(name: string) {
    // Looks inside the element labelled 'Milk expired', so that a button of the same name
    // elsewhere on the screen isn't pressed.
    fireEvent.press(within(screen.getByLabelText('Milk expired')).getByText(name))
    await settled()
  }
  await press('SAVE')
  await answer('CANCEL')
  expect(await getContainerInStock('bag')).toBeDefined()

  await press('SAVE')
  // One POST is refused, so the next attempt can succeed. The last SAVE is not followed by an
  // answer: the screen must close without asking about the expired milk again.
  app.server.faults.add({ reply: 'refuse', matching: 'POST', times: 1 })
  await answer('FEED MILK')
  await press('OK')
  await press('SAVE')
  expect(isClosed()).toBe(true)
  expect(await getContainerInStock('bag')).toBeUndefined()
})

test('a new container comes back from a refusal with its amount in the unit that it had', async () => {
  await openScreen(app, FreezerTrackingScreen, 'FreezerTrackingScreen')
  await settled()
  await press('Quick')
  // The list below it has filters of the same names.
  for (const name of ['Bag', 'Freezer']) {
    fireEvent.press(screen.getAllByRole('radio', { name }).at(-1)!)
  }
  for (const name of ['Number', 'Tray']) {
    fireEvent.changeText(screen.getAllByLabelText(name).at(-1)!, '8')
  }
  fireEvent.changeText(screen.getByDisplayValue('0'), '120')
  // The unit changes after 120 was entered in ml. The container that comes back from the refusal
  // must still be saved as 120 ml, not as 120 oz.
  await act(() => storeUnits('imperial'))
  app.server.faults.add({ reply: 'refuse', matching: 'POST /api/rest/virtualFreezer', times: 1 })
  await press('SAVE')
  // SAVE is there again once the refusal has arrived, so the test waits for the button before
  // pressing it.
  fireEvent.press(await screen.findByRole('button', { name: 'SAVE' }, patience))
  await waitFor(
    () =>
      expect(app.server.store.all('milkContainers')).toContainEqual(
        expect.objectContaining({ number: 8, amount: 120, unit: 'ml' }),
      ),
    patience,
  )
})

describe('a container that is open to be corrected', () => {
  // Finds the amount by its value, whole digits only; a value with a decimal point would not
  // match.
  const field = () => screen.getByDisplayValue(/^\d+$/)
  beforeEach(async () => {
    const data = await getContainerInStock('bag')
    const parameters = { data: data!, isFrom: 'virtualFreezer' } as const
    await openScreen(app, EditVirtualFreezerInventory, 'EditVirtualFreezerInventory', parameters)
    await settled()
  })

  test('shows what somebody else has corrected, until the user enters an amount', async () => {
    // Nothing has been entered yet, so the field takes over the 80.
    await download({ amount: 80 })
    await waitFor(() => expect(field()).toHaveProp('value', '80'), patience)
    fireEvent(field(), 'focus')
    fireEvent.changeText(field(), '90')
    // The entered 90 stays although the download says 60, while the location, which the user has
    // not touched, follows. Saving joins both: 90 in location 1.
    await download({ amount: 60, location: 1 })
    await shows(/Fridge/)
    expect(field()).toHaveProp('value', '90')
    await press('SAVE')
    expect(await getContainerInStock('bag')).toMatchObject({ amount: 90, location: 1 })
  })

  test('stays as it is, with its unit, if no other amount is entered', async () => {
    const inOunces = { amount: 3, unit: 'oz' }
    await download(inOunces)
    // 3 oz are about 88.7 ml, shown as 89. Storing the shown value would turn the 3 oz into 89 ml,
    // so a save without a new amount must leave the record alone.
    await waitFor(() => expect(field()).toHaveProp('value', '89'), patience)
    await press('SAVE')
    expect(isClosed()).toBe(true)
    expect(await getContainerInStock('bag')).toMatchObject({ ...inOunces, isSync: true })
  })

  test('closes once the phone has the change, though the server gives no answer', async () => {
    app.server.faults.add({ reply: 'vanish' })
    fireEvent.changeText(field(), '90')
    await press('SAVE')
    expect(isClosed()).toBe(true)
    // The change is on the phone, and `isSync` stays false because the server has not answered.
    expect(await getContainerInStock('bag')).toMatchObject({ amount: 90, isSync: false })
  })

  test('says so when the milk is gone', async () => {
    await downloadWithout()
    await shows(/no longer in the storage/)
  })
})
