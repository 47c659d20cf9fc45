/*
 * Opens the edit screens inside a running test app, works them as a user would, and then looks at
 * the rows on the phone, the rows on the test server, or both. An entry is first put into both
 * stores, a screen is opened on it, and a save or a deletion follows. In between, many tests
 * change the entry, its container or the connection, as another phone or a download could. One app
 * and one server serve all tests here, so rows, pictures and container numbers of earlier tests
 * may still be there.
 */
import { randomUUID } from 'node:crypto'

import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { keyValueStore } from '#/platform/keyValueStore'
import { photos } from '#/platform/photoPicker/index.test-twin'
import { newContainer } from '#/services/milk'
import { getSendablePictures, keepPicture } from '#/services/sync/pictures'
import { startTestApp, type TestApp } from '#/services/testApp'
import { GlobalConstants } from '#/shell/constants'
import { appendTimeZone } from '#/shell/dates'
import { NavigationService } from '#/shell/navigation'
import { getAsyncStorageItem, setAsyncStorageItem } from '#/shell/storedValues'
import { HomeActions } from '#/state/home'
import { changeContainer, discardContainer } from '#/storage/freezer'
import { mergeFromServer } from '#/storage/merge'
import { readRecords } from '#/storage/reads'
import { type Tracking } from '#/storage/records'
import { deleteTrackingItem } from '#/storage/trackings'
import { markMoment } from '#/storage/underway'
import { saveAccepted } from '#/storage/writes'
import { isBackAtTabs, openOneOf, patience, press, signInWithBaby } from '#/testing/screens'
import { settled } from '#/testing/visits'

import * as screens from '.'

// Only the function that shows a toast is replaced, so tests can tell a save that is announced
// from one that stays silent. Jest lifts this call above the imports, so the screens get the mock
// too.
jest.mock('#/components/toast/ToastMessage', () => ({
  ...jest.requireActual('#/components/toast/ToastMessage'),
  ToastMessage: jest.fn(),
}))

let app: TestApp
beforeAll(async () => {
  app = await startTestApp({ sampleDays: 0 })
})
// The order matters: userId() reads the signed-in profile, so it has to follow the sign-in. The
// mock is cleared because a toast of an earlier test would break the checks that none was shown.
beforeEach(async () => {
  await signInWithBaby(app)
  await keyValueStore.setItem(GlobalConstants.UNITS, 'metrical')
  await keyValueStore.setItem(GlobalConstants.USER_NAME, userId())
  jest.mocked(ToastMessage).mockClear()
})
// A fault that its own test never used up would otherwise refuse a request of the next one.
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

const userId = () => app.store.getState().user.userProfile!.mother!.username!
/**
 * Gives undefined if the phone has no such row, which is how the tests recognise a deleted entry.
 */
const onPhone = async (id: string) => (await readRecords('Tracking', { id }))[0]
const onServer = (id: string) => app.server.store.get('trackings', id)
/**
 * Finds containers by the entry that their milk came from. Discarded ones are included, marked
 * with isDeleted.
 */
const milkOf = (createdFrom: string) => readRecords('VirtualFreezerSchema', { createdFrom })
const goOffline = () => act(() => app.setOnline(false))
/**
 * Several fields can carry the same label; the last one is taken.
 */
const type = (label: string, text: string) =>
  act(async () => fireEvent.changeText(screen.getAllByLabelText(label).at(-1)!, text))

/**
 * Counts up on each call of stored(), with or without a bag, so no two containers made there share
 * a number.
 */
let bags = 0

/** An entry of the caregiver's that phone and server both have; with `bag`, its milk is stored. */
async function stored(values: Partial<Tracking> & { trackingType: number }, bag?: 'bag') {
  const id = randomUUID()
  const trackAt = await appendTimeZone(Date.now() - 3_600_000)
  const { babyId } = app.store.getState().home.selected_baby
  // The values come last, so a test can replace any default. A trackAt given there leaves
  // createdAt at an hour ago.
  const entry = { id, babyId, trackAt, createdAt: trackAt, memberId: 'jonas', ...values }
  app.server.store.put('trackings', entry)
  const label = { containerType: 2, location: 2, number: String((bags += 1)), tray: '1' }
  const milk =
    bag &&
    newContainer({ id: randomUUID(), label, amount: 130, unit: 'ml', trackAt, createdFrom: id })
  if (milk) await saveAccepted('VirtualFreezerSchema', [{ ...milk, userId: userId() }])
  await saveAccepted('Tracking', [{ ...entry, userId: userId(), inventory: milk }])
  // The row is read back instead of returning the object built above, so later toEqual checks
  // compare with what the storage really gives out.
  return (await onPhone(id))!
}

/**
 * Waiting for SAVE is needed because a screen can start out empty: the pumping screen shows no
 * fields until the volume unit is known.
 */
async function open(route: Exclude<keyof typeof screens, 'EditContractionScreen'>, item: Tracking) {
  await openOneOf(app, screens, route, { item, isEditable: true })
  await screen.findByText('SAVE', undefined, patience)
}

/**
 * For saves that must succeed. Where a refusal or a question is expected, tests press SAVE
 * themselves, since the screen then stays open.
 */
async function save() {
  await press('SAVE')
  await isBackAtTabs()
}

describe('the frame', () => {
  beforeEach(() => keepPicture('entry', 'photo', { uri: 'data:image/jpeg;base64,/9j/4A==' }))
  const nappy = () => stored({ trackingType: 4, batchType: 1, picture: 'photo' })

  test('a refused edit stays on the screen; the next one keeps baby, author and picture', async () => {
    const item = await nappy()
    await open('EditNappyTrackingScreen', item)
    // Another baby is selected while the screen is open. The edit starts from the entry's own
    // babyId, so the saved row may differ from the old one in batchType alone.
    const other = app.store.getState().home.babies!.find(({ babyId }) => babyId !== item.babyId)!
    await act(async () => app.store.dispatch(HomeActions.setSelectedBaby(other)))
    await press('Poo_icon', 'radio')
    // The fault is good for one request, so the second save from the same screen gets through
    // without any clean-up.
    app.server.faults.add({ matching: 'POST /api/rest/tracking\n', reply: 'refuse', times: 1 })
    await press('SAVE')
    await screen.findByText('Refused on demand.', undefined, patience)
    // The phone must not run ahead of the server: after a refusal its row is exactly the old one.
    expect(await onPhone(item.id)).toEqual(item)
    expect(ToastMessage).not.toHaveBeenCalled()

    await press('OK')
    await save()
    const { babyId, createdAt } = item
    expect(await onPhone(item.id)).toEqual({ ...item, batchType: 2 })
    expect(onServer(item.id)).toMatchObject({ batchType: 2, babyId, createdAt, picture: 'photo' })
    expect(ToastMessage).toHaveBeenCalledWith('Your tracking has been updated successfully.')
  })

  test('opened from an outdated row, it keeps what the user leaves alone', async () => {
    const item = await nappy()
    // The copy handed to the screen says batchType 3 and no picture, while the phone has 1 and
    // 'photo'. The screen has to work from the phone's row, or the stale values could end up in
    // the entry.
    await open('EditNappyTrackingScreen', { ...item, picture: '', batchType: 3 })
    const remark = 'from the other phone'
    // Only the server knows this remark. The user doesn't touch the note, so the save must not
    // send the phone's old one over it, and afterwards the phone has the remark as well.
    app.server.store.put('trackings', { ...onServer(item.id)!, remark })
    await press('Poo_icon', 'radio')
    await save()
    expect(onServer(item.id)).toMatchObject({ picture: 'photo', batchType: 2, remark })
    expect(await onPhone(item.id)).toMatchObject({ picture: 'photo', batchType: 2, remark })
  })

  test('of a feed, one breast is corrected here and the other one elsewhere', async () => {
    const feed = { trackingType: 1, durationLeft: 600, durationRight: 300, durationTotal: 900 }
    const { id } = await stored(feed)
    await open('EditBreastfeedingScreen', (await onPhone(id))!)
    await press(/^Left Duration/)
    // One increment moves the minutes up by one, so the left side goes from 600 to 660 s.
    const event = { nativeEvent: { actionName: 'increment' } }
    await act(async () => fireEvent(screen.getByLabelText(/min/i), 'accessibilityAction', event))
    await press('Confirm')

    const corrected = { ...onServer(id)!, durationRight: 420, durationTotal: 1020 }
    app.server.store.put('trackings', corrected)
    await act(() => mergeFromServer('Tracking', [corrected], markMoment()))
    // 420 s are shown as 00:07:00. Saving before this appears would not show whether the open
    // screen takes up the download.
    await screen.findByRole('button', { name: 'Right Duration 00:07:00' }, patience)
    await save()
    // The total is made from the side picked here and the side corrected elsewhere: 660 + 420 =
    // 1080. With the right side as it was on opening it would be 960.
    expect(onServer(id)).toMatchObject({
      durationLeft: 660,
      durationRight: 420,
      durationTotal: 1080,
    })
  })

  test('a baby that is picked in the header gets the entry, and is the selected one', async () => {
    const item = await nappy()
    await open('EditNappyTrackingScreen', item)
    const babies = app.store.getState().home.babies!
    const rows = babies.map((baby) => ({ ...baby, username: userId() }))
    await act(() => saveAccepted('AddBaby', rows))
    const { babyId, name } = babies.find((baby) => baby.babyId !== item.babyId)!
    await press(t('accessibility_labels.baby_label'))
    fireEvent.press(await screen.findByText(name!, undefined, patience))
    // The header goes on naming it.
    await screen.findByText(name!, undefined, patience)
    expect(screen.getByLabelText(t('accessibility_labels.baby_label'))).toHaveAccessibilityValue({
      text: name!,
    })
    await settled()
    await save()
    // After the save the entry and the app's selection must agree on the picked baby.
    expect(app.store.getState().home.selected_baby.babyId).toBe(babyId)
    expect(await onPhone(item.id)).toEqual({ ...item, babyId })
    expect(onServer(item.id)).toMatchObject({ babyId })
  })

  test('a time that is only looked at stays as it was written, with its day', async () => {
    // In UTC this is 10:30:10 on 4 February. Written anew in the zone of a phone further east, the
    // entry could move from the 3rd to the 4th, so the string has to survive unchanged.
    const trackAt = '2026-02-03T23:30:10-11:00'
    const item = await stored({ trackingType: 4, batchType: 1, trackAt })
    await open('EditNappyTrackingScreen', item)
    // Opens the date in the header, found by the end of its year; the OK that follows confirms it
    // without a change.
    await press(/\.26/)
    await press('OK')
    await press('Poo_icon', 'radio')
    await save()
    expect(await onPhone(item.id)).toEqual({ ...item, batchType: 2 })
    expect(onServer(item.id)).toMatchObject({ trackAt })
  })

  test('an entry that was deleted meanwhile does not come back', async () => {
    const item = await nappy()
    await open('EditNappyTrackingScreen', item)
    // With its row gone, the screen falls back to the copy it was opened with and still offers
    // SAVE. So it is the saving that has to notice the deletion, before anything is sent.
    await act(() => deleteTrackingItem(item.id))
    await press('SAVE')
    await screen.findByText('This session has been deleted in the meantime.', undefined, patience)
    // Closing this message also leaves the screen, while after a refused save the screen stays
    // open for another try.
    await press('OK')
    await isBackAtTabs()
    expect(await onPhone(item.id)).toBeUndefined()
    expect(app.requests()).not.toContain('POST rest/tracking')
  })

  test('a new photo waits to be sent as an update', async () => {
    photos.next = 'data:image/jpeg;base64,/9j/4A=='
    const item = await stored({ trackingType: 4, batchType: 1 })
    await open('EditNappyTrackingScreen', item)
    await press('Picture view')
    await press('Choose from Library...')
    await save()
    // Pictures of earlier tests may be waiting too, so only the last one is looked at. The
    // server's entry already names the new picture while its file still has to be sent.
    const [waiting] = (await getSendablePictures()).slice(-1)
    expect(waiting).toMatchObject({ id: onServer(item.id)?.picture, isUpdate: true })
  })

  test('a removed picture leaves the album, offline too', async () => {
    const item = await nappy()
    await open('EditNappyTrackingScreen', item)
    await goOffline()
    await press(/picture/i)
    await press(/delete picture/i)
    await save()
    // Without a connection the removal is done on the phone at once, and isSync false marks the
    // entry as still to be sent.
    expect(await onPhone(item.id)).toMatchObject({ picture: '', isSync: false })
    expect(await readRecords('AlbumSchema', { id: item.id })).toEqual([])
  })
})

// Some values are odd on purpose: a total of 5 s beside sides of 600 and 300 s, and a lastBreast
// of 7. A screen that saved what it calculates, such as 900 s, instead of what the user changed
// would overwrite them.
test.each([
  ['EditWeightScreen', { trackingType: 6, weight: 3500, weightUnit: 'gram' }],
  ['EditGrowthScreen', { trackingType: 7, height: 520, heightUnit: 'mm' }],
  [
    'EditBottleTrackingScreen',
    { trackingType: 3, feedType: 4, savedMilk: true, amountTotal: 120, amountTotalUnit: 'ml' },
  ],
  [
    'EditBreastfeedingScreen',
    { trackingType: 1, durationLeft: 600, durationRight: 300, durationTotal: 5, lastBreast: 7 },
  ],
] as const)('%s shows other units without turning the entry into them', async (route, values) => {
  // Replaces the metric setting from beforeEach, and has to come before the screen opens and reads
  // it.
  await keyValueStore.setItem(GlobalConstants.UNITS, 'imperial')
  const item = await stored(values)
  await open(route, item)
  await type('Add Note', 'a note')
  await save()
  expect(onServer(item.id)).toMatchObject({ ...values, remark: 'a note' })
  expect(await onPhone(item.id)).toEqual({ ...item, remark: 'a note' })
})

const times = { durationLeft: 300, durationRight: 300, durationTotal: 600 }

// Each row gives a screen, an entry without a certain value, the choice to press, and what that
// choice must add.
test.each([
  ['EditBreastfeedingScreen', { trackingType: 1, ...times }, 'Left', { lastBreast: 1 }],
  ['EditPumpingScreen', { trackingType: 2, ...times }, 'Both', { lastBreast: 3 }],
  ['EditNappyTrackingScreen', { trackingType: 4 }, 'Pee_icon', { batchType: 1 }],
  [
    'EditBottleTrackingScreen',
    { trackingType: 3, amountTotal: 60, amountTotalUnit: 'ml' },
    'breast milk selector',
    { feedType: 1 },
  ],
] as const)(
  '%s adds what an entry lacks once it is chosen',
  async (route, values, name, chosen) => {
    await keyValueStore.setItem(GlobalConstants.VOLUME_NEVER_SHOW_AGAIN, 'true')
    const item = await stored(values)
    await open(route, item)
    await save()
    // Saving without a choice must add nothing. A preselected default would show up here as an
    // extra value.
    expect(await onPhone(item.id)).toEqual(item)

    // The first visit is taken down so that the second starts without anything it had entered. The
    // same item can be opened again because the first save left it as it was.
    screen.unmount()
    await open(route, item)
    await press(name, 'radio')
    await save()
    expect(await onPhone(item.id)).toEqual({ ...item, ...chosen })
    expect(onServer(item.id)).toMatchObject(chosen)
  },
)

describe('a pumping session', () => {
  const pump = { pumpId: 'pump', pumpRecordId: 0, devicePattern: 0, deviceLevel: 4 }
  // The zeros for pumpRecordId and devicePattern count as values and must not get lost as if they
  // were missing. The duration of 61 s is not a whole number of minutes, so rounding would show.
  const session = {
    ...{ trackingType: 2, durationTotal: 61, ...pump },
    ...{ amountTotal: 130, amountLeft: 70, amountRight: 60, amountTotalUnit: 'ml' },
  }
  const withMilk = () => stored({ ...session, savedMilk: true }, 'bag')

  test('that is only looked at keeps its amounts, its pump and its container', async () => {
    const item = await withMilk()
    await open('EditPumpingScreen', item)
    await press('70 ml', 'radio')
    expect(screen.getByDisplayValue('70')).toBeOnTheScreen()
    await save()
    // Pressing a side to see its amount also chooses it: the entry had no lastBreast and now gets
    // 1, while all else stays.
    expect(await onPhone(item.id)).toEqual({ ...item, lastBreast: 1 })
    expect(onServer(item.id)).toMatchObject({ ...session, lastBreast: 1, savedMilk: true })
    // isSync is the phone's own note on what is still to be sent and has no place in the server's
    // copy.
    expect(onServer(item.id)?.inventory).not.toHaveProperty('isSync')
    expect(await milkOf(item.id)).toEqual([item.inventory])
  })

  test('gives a new total to its container, wherever that is by now', async () => {
    const item = await withMilk()
    await open('EditPumpingScreen', item)
    // The container goes from location 2 to 1 after the screen has opened, so the save must not
    // write back the place it had then.
    const moved = { location: 1, movedAt: item.trackAt }
    await act(() => changeContainer(item.inventory!.id, moved))
    await type('Volume', '90')
    await save()
    // A new total is split evenly, 45 and 45, whatever the sides were before (70 and 60). The
    // container takes over the 90 but keeps its new place.
    expect(onServer(item.id)).toMatchObject({ amountTotal: 90, amountLeft: 45, amountRight: 45 })
    expect(await milkOf(item.id)).toMatchObject([{ ...moved, amount: 90, isSync: false }])
  })

  test('neither changes nor sends a container that is gone by now', async () => {
    const item = await withMilk()
    await open('EditPumpingScreen', item)
    await act(() => discardContainer(item.inventory!.id))
    await type('Volume', '90')
    await save()
    // The entry is still saved, but without a container, and the discarded row keeps its old
    // amount of 130.
    expect(onServer(item.id)).not.toHaveProperty('inventory')
    expect(await milkOf(item.id)).toMatchObject([{ amount: 130, isDeleted: true }])
  })

  test('stores its milk together with the entry, or not at all', async () => {
    const taken = (await withMilk()).inventory!.number
    const item = await stored(session)
    await open('EditPumpingScreen', item)
    await press('Save to Virtual Milk Storage', 'switch')
    await press('SAVE')
    await screen.findByText('Please add container type(Bag/Bottle)')
    await press('Bag', 'radio')
    await press('Fridge', 'radio')
    await type('Tray', '2')
    // The number is refused although its container is in another tray and at another location.
    await type('Number', String(taken))
    await press('SAVE')
    await screen.findByText(/number has already been used/, undefined, patience)
    await press('OK')

    await type('Number', '777')
    app.server.faults.add({ matching: 'POST /api/rest/tracking\n', reply: 'refuse', times: 1 })
    await press('SAVE')
    await screen.findByText('Refused on demand.', undefined, patience)
    // The container must not be stored ahead of the server's answer, or a refusal would leave milk
    // without an entry that knows of it.
    expect(await onPhone(item.id)).toEqual(item)
    expect(await milkOf(item.id)).toEqual([])

    await press('OK')
    await goOffline()
    await save()
    const inventory = { number: 777, location: 1, amount: 130, isSync: false }
    expect(await onPhone(item.id)).toMatchObject({ savedMilk: true, isSync: false, inventory })
    // Exactly one container: the refused attempt has left none behind.
    expect(await milkOf(item.id)).toHaveLength(1)
    // For a pumping session success is announced only if the server has accepted it, so an offline
    // save shows no toast.
    expect(ToastMessage).not.toHaveBeenCalled()
  })

  test('that the pump has just ended leads to the last tab, and ends the voice command', async () => {
    const { LAST_SIRI_SESSION, SELECTED_TAB_NAME } = GlobalConstants
    await setAsyncStorageItem(LAST_SIRI_SESSION, 'Stop Pumping')
    await keyValueStore.setItem(SELECTED_TAB_NAME, 'StatsScreen')
    const item = await stored(session)
    // open() has no way to pass isBleScreen, which makes the screen leave for the last used tab
    // instead of going one step back.
    await openOneOf(app, screens, 'EditPumpingScreen', {
      item,
      isEditable: true,
      isBleScreen: true,
    })
    await screen.findByText('SAVE', undefined, patience)
    // The spy swallows one call, so the app doesn't really move. That is why the test waits for
    // the call itself and not, as save() does, for the tabs.
    const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValueOnce()
    await press('SAVE')
    await waitFor(() => expect(navigate).toHaveBeenCalledWith('StatsScreen'), patience)
    expect(await getAsyncStorageItem(LAST_SIRI_SESSION)).toBeFalsy()
    navigate.mockRestore()
  })

  test('takes its container along only once the server has deleted it', async () => {
    const item = await withMilk()
    await open('EditPumpingScreen', item)
    const remove = async () => {
      await press('DELETE')
      await press('Yes')
    }
    // The first deletion is refused and must leave the entry as it was; the second one goes
    // through.
    app.server.faults.add({ matching: 'DELETE', reply: 'refuse', times: 1 })
    await remove()
    await screen.findByText(/Something went wrong/, undefined, patience)
    expect(await onPhone(item.id)).toEqual(item)

    await press('OK')
    await remove()
    await isBackAtTabs()
    expect(await onPhone(item.id)).toBeUndefined()
    // The container's row stays on the phone, marked as deleted and still to be sent.
    expect(await milkOf(item.id)).toMatchObject([{ isDeleted: true, isSync: false }])
  })
})
