/*
 * Plays the caregiver screens against a test server and checks what ends up there, in storage and
 * on the screen. The cases are a lost reply, work done offline, an invitation for someone not sent
 * yet, and a user who may not invite. Each test puts its own app in `app`, which `afterEach`
 * stops.
 */
import { act, screen, waitFor } from '@testing-library/react-native'

import { shared } from '#/platform/share/index.test-twin'
import { startOutbox } from '#/services/sync'
import { type TestApp } from '#/services/testApp'
import { UserActions } from '#/state/user'
import { readRecords } from '#/storage/reads'

import { goBack, open, pickPhoto, press, setOnline, startFamily, type } from '../testScreens'

let app: TestApp
afterEach(() => app.stop())

/**
 * Gives a list rather than one row, so that a caregiver saved twice shows up as a second element.
 */
const onServer = (name: string) =>
  app.server.store.all('caregivers').filter((each) => each.name === name)

/**
 * Fills in the form but doesn't save it. "Grandmother" is seventh in the list of relationships,
 * hence the role 7 expected on the server.
 */
async function enterGrandmother() {
  await press('Add new Caregiver')
  type('Name*', 'Oma')
  await press('Relationship')
  await press('Grandmother', 'radio')
}

test('saving again after a lost reply invites one caregiver, whose code can be shared', async () => {
  app = await startFamily()
  await open(app, 'CareGiversScreen')
  await enterGrandmother()
  // One request loses its reply, so the first save ends in an error dialog and the second is a
  // repetition. The one-element array expected below fails if that made a second "Oma".
  app.server.faults.add({ matching: '"Oma"', reply: 'lose', times: 1 })
  await press('SAVE AND INVITE')
  await press('OK')
  await press('SAVE AND INVITE')
  await press('SHARE')

  expect(onServer('Oma')).toMatchObject([{ role: 7, status: 0 }])
  const code = app.server.store.all('invitations').at(-1)?.id
  expect(shared.at(-1)).toMatchObject({
    message: expect.stringContaining(`my baby Baby! Use the invitation code ${code} during`),
  })
  expect(screen.getByText('Waiting for confirmation')).toBeOnTheScreen()
})

test('what was added and changed offline outlasts a download and goes through the outbox', async () => {
  app = await startFamily()
  await open(app, 'CareGiversScreen')
  // Noted before anything is added, to show at the end that sending from the outbox creates no
  // invitation.
  const invitations = app.server.store.all('invitations')
  setOnline(app, false)
  await enterGrandmother()
  await press('Picture view')
  await pickPhoto('Choose from Library...')
  await press('SAVE AND INVITE')
  await press(/Jonas/)
  // The blank name falls back to the stored one, so the role is all that changes, to 3 for
  // "Partner".
  type('Name*', '')
  await press(/Relationship/)
  await press('Partner', 'radio')
  await goBack()

  await act(() => app.send(UserActions.getCareGivers()))
  expect(screen.getByText('Oma')).toBeOnTheScreen()
  expect(screen.getByText('Partner')).toBeOnTheScreen()

  setOnline(app, true)
  // Started only once the connection is back. The wait ends when no stored caregiver is marked as
  // unsent.
  const stop = startOutbox(app.store)
  await waitFor(
    async () => expect(await readRecords('CaregiverSchema', { isSync: false })).toEqual([]),
    { timeout: 15_000 },
  )
  stop()
  expect(onServer('Jonas')).toMatchObject([{ role: 3, status: 1 }])
  expect(app.server.store.has('pictures', onServer('Oma')[0]?.avatar ?? '')).toBe(true)
  expect(app.server.store.all('invitations')).toEqual(invitations)
  expect(screen.getByText('Oma')).toBeOnTheScreen()
})

test('a caregiver who still waits in the outbox is sent before her code; sharing keeps an edit', async () => {
  app = await startFamily()
  setOnline(app, false)
  await open(app, 'CareGiversScreen')
  await enterGrandmother()
  await press('SAVE AND INVITE')
  await press(/Oma/)
  await press('RESEND INVITE')
  expect(screen.getByText('The internet connection seems to be down')).toBeOnTheScreen()
  await press('OK')
  setOnline(app, true)
  // Typed while "Oma" is still unsent. Asking for the code sends her as she is stored, and the new
  // name follows when sharing runs the update.
  type('Name*', 'Oma Lina')
  await press('RESEND INVITE')
  expect(screen.getByText('CAREGIVER INVITATION CODE')).toBeOnTheScreen()
  await press('SHARE')
  expect(onServer('Oma Lina')).toHaveLength(1)
})

test('a caregiver can invite nobody', async () => {
  app = await startFamily('jonas')
  await open(app, 'CareGiversScreen')
  await press('Add new Caregiver')
  expect(screen.getByText(/only the baby's main parent/)).toBeOnTheScreen()
})
