/*
 * Follows one feed across two screens: another baby is picked on the bottle screen, a stored bag
 * of 135 ml is opened, and the container's screen saves it. The phone's own records then show
 * whose feed it became. The app and its sign-in are set up once for the file.
 */
import { fireEvent, screen } from '@testing-library/react-native'

import { keyValueStore } from '#/platform/keyValueStore'
import { now } from '#/platform/clock'
import { newContainer } from '#/services/milk'
import { startTestApp, type TestApp } from '#/services/testApp'
import { GlobalConstants } from '#/shell/constants'
import { readRecords } from '#/storage/reads'
import { saveLocal } from '#/storage/writes'
import { isBackAtTabs, openOneOf, patience, press, signInWithBaby } from '#/testing/screens'

import { EditVirtualFreezerInventory } from '../container/EditVirtualFreezerInventory'

import { BottleTrackingScreen } from './BottleTrackingScreen'

let app: TestApp

beforeAll(async () => {
  app = await startTestApp()
  await signInWithBaby(app)
})
afterAll(() => app.stop())

test('stored milk is fed to the baby that was chosen on the bottle screen', async () => {
  // Taken before any screen opens, so `home.selected_baby` below is still the baby that was
  // selected at the start.
  const { user, home } = app.store.getState()
  const userId = user.userProfile!.mother!.username!
  await keyValueStore.multiSet([
    [GlobalConstants.UNITS, 'metric'],
    [GlobalConstants.USER_NAME, userId],
  ])
  const label = { containerType: 2, location: 2, number: '7', tray: '1' }
  const bag = newContainer({ id: 'bag', label, amount: 135, unit: 'ml', trackAt: now() })
  await saveLocal('VirtualFreezerSchema', [{ ...bag, userId }])
  // Without a connection the feed stays unsent, which the search for `isSync: false` at the end
  // relies on.
  app.setOnline(false)

  await openOneOf(
    app,
    { BottleTrackingScreen, EditVirtualFreezerInventory },
    'BottleTrackingScreen',
  )
  const other = home.babies!.at(-1)!
  await press('Baby Image')
  fireEvent.press(await screen.findByRole('button', { name: other.name! }, patience))
  await screen.findByText(other.name!, {}, patience)
  fireEvent.press(await screen.findByRole('button', { name: /135/ }, patience))
  await screen.findByLabelText('Add Note', {}, patience)
  await press('SAVE')
  await isBackAtTabs()
  // Makes sure that the baby picked was not the selected one anyway; otherwise the next check
  // would say nothing about the choice.
  expect(other.babyId).not.toBe(home.selected_baby.babyId)
  const feeds = await readRecords('Tracking', { babyId: other.babyId, isSync: false })
  expect(feeds).toMatchObject([{ amountTotal: 135, inventory: { id: 'bag', isConsumed: true } }])
})
