/*
 * Runs the add and profile screens in a test app with its own server, and checks what ends up on
 * that server, in the local records and in the store. Each test starts the app through a helper or
 * `startFamily`, and `afterEach` stops it. Faults added to the server decide how a request goes
 * wrong, so the tests can follow a save through lost replies, refusals and lost connections. The
 * main concern is that a repeated or interrupted save neither loses nor doubles a baby, a photo or
 * an album entry.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'

import { shownAlerts } from '#/platform/alert/index.test-twin'
import { now } from '#/platform/clock'
import { getBabySwitch } from '#/services/sync/babySwitch'
import { findPicture, getSendablePictures } from '#/services/sync/pictures'
import { type TestApp } from '#/services/testApp'
import { GlobalConstants } from '#/shell/constants'
import { formatDate } from '#/shell/dates'
import { storeUnits } from '#/shell/units'
import { HomeActions } from '#/state/home'
import { getBabiesList } from '#/storage/babies'
import { readRecords } from '#/storage/reads'
import { readStoredList } from '#/storage/storedList'

import {
  goBack,
  isClosed,
  isFailureShown,
  open,
  pickPhoto,
  press,
  setOnline,
  settled,
  startFamily,
  type,
} from '../testScreens'

import { changeBaby } from './babyChanges'

let app: TestApp
afterEach(() => app.stop())

const nameField = "Baby's Name / Nickname"

/**
 * Throws when the name is missing, so a test stops here with a clear message and not later on an
 * undefined baby.
 */
async function stored(name: string) {
  const baby = (await getBabiesList()).find((each) => each.name === name)
  if (!baby) throw new Error(`${name} is not stored`)
  return baby
}

/**
 * Reads the server's own records, so it shows what was really taken in, even when the reply never
 * reached the app.
 */
const onServer = (name: string) =>
  app.server.store.all('babies').filter((baby) => baby.name === name)
const pictureEntries = (babyId: string) => readRecords('Tracking', { babyId, trackingType: 11 })
const selected = () => app.store.getState().home.selected_baby
const prompts = () => readStoredList<{ id: string }>(GlobalConstants.SCHEDULED_NOTIFICATIONS)

describe('adding a baby', () => {
  /** The calendar opens on tomorrow. */
  async function enterExpectedBaby() {
    // Leaves the form complete but unsaved. A name, a library photo and tomorrow's date are
    // enough, since an expected baby needs no weight or length.
    app = await startFamily()
    await open(app, 'AddBabyScreen')
    type(nameField, 'Mia')
    await press('Upload Baby’s Photo')
    await pickPhoto('Choose from Library...')
    await press(/Due Date/)
    await press('OK')
  }

  test('saving again after lost replies makes one baby and one picture entry, and selects her', async () => {
    await enterExpectedBaby()
    app.server.faults.add({ matching: 'POST /api/rest/babies', reply: 'lose', times: 1 })
    app.server.faults.add({ matching: 'POST /api/rest/baby/picture', reply: 'vanish', times: 1 })
    // The first attempt fails at the baby, the second at her photo.
    for (const button of ['SAVE', 'OK', 'SAVE', 'OK']) await press(button)
    // This press isn't awaited, so the next one follows before the save has settled. The double
    // tap must still leave one baby, one entry and one prompt.
    fireEvent.press(screen.getByRole('button', { name: 'SAVE' }))
    await press('SAVE')

    expect(isClosed()).toBe(true)
    const { babyId, imagePath } = await stored('Mia')
    expect(onServer('Mia')).toMatchObject([{ babyId, memberId: 'nora' }])
    expect(app.server.store.has('pictures', babyId)).toBe(true)
    expect(imagePath).toBeTruthy()
    expect(selected().babyId).toBe(babyId)
    const entries = await pictureEntries(babyId)
    // The array must match in length too: the entry's picture is the only one still to be sent, so
    // the baby's own photo has left the outbox after its last upload.
    expect(await getSendablePictures()).toMatchObject([{ id: entries[0]?.picture }])
    expect(entries).toHaveLength(1)
    // Tomorrow lies within the two weeks in which a birth is asked about, so a prompt is due, and
    // the repeated saves must not add a second.
    expect((await prompts()).filter(({ id }) => id === babyId)).toHaveLength(1)
  })

  test("offline she is stored with what was entered; the calendar's cancel takes the date away", async () => {
    await enterExpectedBaby()
    await press(/Due Date/)
    await press('CANCEL')
    expect(screen.getByRole('button', { name: 'Baby Birth/Due Date *' })).toBeOnTheScreen()
    // The name and photo are still there, but `canAdd` refuses a form without a birthday.
    expect(screen.getByRole('button', { name: 'SAVE' })).toBeDisabled()
    await press(/Due Date/)
    await press('OK')
    setOnline(app, false)
    await press('SAVE')

    const baby = await stored('Mia')
    expect(baby).toMatchObject({ isSync: false, memberId: 'nora' })
    // What the form holds as 0 for "not entered" must not be stored as a measured 0 or a chosen
    // gender.
    expect([baby.birthWeight, baby.birthHeight, baby.gender]).toEqual([
      undefined,
      undefined,
      undefined,
    ])
    // Ida was selected before and stays so: offline, a new baby doesn't take over the selection.
    // Her library photo makes no album entry yet either.
    expect(selected().name).toBe('Ida')
    expect(await pictureEntries(baby.babyId)).toEqual([])
  })

  test('offline a first baby is selected, and the server will hear that the account has her', async () => {
    await enterExpectedBaby()
    // With nobody selected, the new baby counts as the first one. In the test before, Ida is
    // selected and keeps her place.
    app.store.dispatch(HomeActions.setSelectedBaby({}))
    setOnline(app, false)
    await press('SAVE')
    const { babyId } = await stored('Mia')
    expect([selected().babyId, (await getBabySwitch())?.babyId]).toEqual([babyId, babyId])
  })
})

describe("a baby's profile", () => {
  async function openBaby(name: string, account?: string) {
    app = await startFamily(account)
    const baby = await stored(name)
    await open(app, 'BabyInfoScreen', { selectedBabyData: baby })
    return baby
  }

  test('a name of blanks is refused; a new one is saved with everything else as it was', async () => {
    const { babyId, birthWeight, birthHeight, gender, birthday } = await openBaby('Ida')
    type(nameField, '  ')
    await goBack()
    expect(shownAlerts).toEqual([{ message: 'Please enter baby name' }])
    expect(isClosed()).toBe(false)

    type(nameField, 'Ida Marie')
    await goBack()
    // The weight, height, gender and birthday are compared with the values stored before the edit,
    // so an upload that blanked or converted one of them would fail here.
    expect(onServer('Ida Marie')).toMatchObject([
      { babyId, birthWeight, birthHeight, gender, birthday },
    ])
    expect(selected().name).toBe('Ida Marie')
    expect(isClosed()).toBe(true)
  })

  test('a birth weight keeps the unit of the open profile, also on its own sheet', async () => {
    await openBaby('Ida')
    // The user's units change while the profile is open in metric. If the sheet followed the new
    // setting, the 3.4 typed below would be taken for pounds; it must be sent as 3400 gram.
    await act(() => storeUnits('imperial'))
    await press(/Birth Weight/)
    expect(screen.getAllByText('Kg')).not.toHaveLength(0)
    fireEvent.changeText(screen.getByDisplayValue(/^\d/), '3.4')
    await settled()
    // The sheet's own arrow.
    fireEvent.press(screen.getAllByRole('button', { name: /back/i }).at(-1)!)
    await settled()
    await goBack()
    expect(onServer('Ida')).toMatchObject([{ birthWeight: { unit: 'gram', quantity: 3400 } }])
  })

  test('a name that the server has taken is no failure, though the list of babies then fails', async () => {
    await openBaby('Ida')
    const { faults } = app.server
    // The first reading is the question before the upload.
    faults.add({ matching: 'GET /api/rest/babies', times: 1 })
    faults.add({ matching: 'GET /api/rest/babies', reply: { status: 500 } })
    type(nameField, 'Ida Marie')
    await goBack()
    // The upload alone decides the outcome. A failed reading of the list afterwards must not keep
    // the screen open or tell the user that the name was lost.
    expect([isClosed(), isFailureShown()]).toEqual([true, false])
    expect(onServer('Ida Marie')).toHaveLength(1)
  })

  test('with the server down, neither a new name nor a photo is lost', async () => {
    const { babyId } = await openBaby('Ida')
    // Without `matching` or `times` the fault isn't tied to one request, so both the photo's
    // upload and the later save of the name meet it.
    app.server.faults.add({ reply: { status: 503 } })
    type(nameField, 'Ida Marie')
    await press(/change.image/i)
    await press('Change Image')
    await pickPhoto('Choose from Library...')
    await press('OK')
    // The edited name is still unsaved, so OK on the photo's alert only dismisses it. Without
    // edits the same alert would close the screen.
    expect(isClosed()).toBe(false)

    await goBack()
    expect(isClosed()).toBe(true)
    // Leaving stores the name locally as unsynced, keeps the photo for a later upload and saves
    // its album entry once.
    expect(await stored('Ida Marie')).toMatchObject({ isSync: false })
    expect(await findPicture({ of: 'baby', id: babyId })).toBeDefined()
    expect(await pictureEntries(babyId)).toHaveLength(1)
  })

  test('a caregiver changes no field, and her library photo makes an entry for that baby', async () => {
    const { babyId } = await openBaby('Theo', 'jonas')
    expect(screen.getByRole('button', { name: /Due Date/ })).toBeDisabled()
    expect(screen.getByRole('radio', { name: 'Girl' })).toBeDisabled()
    await press(/change.image/i)
    await press('Change Image')
    await pickPhoto('Choose from Library...')
    await goBack()
    expect(await pictureEntries(babyId)).toHaveLength(1)
    // The fields are unedited, so leaving saves the album entry alone and sends no baby record.
    // The photo itself goes to an address of its own.
    expect(app.requests()).not.toContain('POST rest/babies')
  })

  test('a library photo that is deleted again makes no entry', async () => {
    const { babyId } = await openBaby('Ida')
    await press(/change.image/i)
    await press('Change Image')
    await pickPhoto('Choose from Library...')
    await press(/change.image/i)
    await press('Delete Image')
    // Opening the dialog again shows that the editor already treats the photo as gone: it offers
    // to add an image, not to change one.
    await press(/change.image/i)
    expect(screen.getByText('Add Image')).toBeOnTheScreen()
    await press('CANCEL')
    await goBack()
    expect(await pictureEntries(babyId)).toEqual([])
    expect((await stored('Ida')).imagePath).toBe('')
  })

  test.each([true, false])(
    'deleting the selected baby selects another (online: %s)',
    async (isOnline) => {
      await openBaby('Ida')
      setOnline(app, isOnline)
      if (!isOnline) app.server.faults.add({ reply: 'vanish' })
      await press('DELETE BABY')
      await press('YES')
      // Online the screen first reports the deletion and closes on OK. Offline it closes at once,
      // so there is no button to press.
      if (isOnline) await press('OK')
      expect(isClosed()).toBe(true)
      expect(await getBabiesList()).toMatchObject([{ name: 'Theo' }])
      expect(selected().name).toBe('Theo')
      // The server hasn't heard of the new selection, so it must be on record to be sent later.
      if (!isOnline) expect(await getBabySwitch()).toMatchObject({ name: 'Theo' })
    },
  )

  test('the birth prompt is planned only once the server has accepted the new date', async () => {
    app = await startFamily()
    const baby = await stored('Ida')
    // Ten days ahead falls inside the two weeks for which a prompt is planned, so its absence
    // after the first call can only come from the refusal.
    const moved = {
      babyId: baby.babyId,
      name: 'Ida',
      birthday: formatDate(now() + 10 * 86_400_000, 'YYYY-MM-DD'),
    }
    const isPlanned = async () => (await prompts()).some(({ id }) => id === baby.babyId)
    app.server.faults.add({ matching: 'POST /api/rest/babies', reply: 'refuse', times: 1 })
    // The elements are evaluated from left to right, so `isPlanned` looks after the change has
    // ended. The refusal is good for one request, and the same call then succeeds.
    expect([await changeBaby(app.store, baby, moved), await isPlanned()]).toEqual([false, false])
    expect([await changeBaby(app.store, baby, moved), await isPlanned()]).toEqual([true, true])
  })
})
