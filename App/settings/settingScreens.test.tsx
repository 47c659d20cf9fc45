/*
 * Runs the settings screens against a test server and checks what ends up in three places: on the
 * screen, on the phone and in the server's account. Much of it concerns conflicts, such as a
 * profile edited offline, changed by another phone or saved twice in a row. Faults added to the
 * server refuse, delay or alter replies to matching requests. Many tests compare the POST requests
 * before and after a visit, because merely looking at a setting must send nothing.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { matchAlerts, startAlerts } from '#/notifications'
import { now } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { service } from '#/platform/notifications/index.test-twin'
import { announceCatchUp } from '#/services/catchUp'
import { keepProfile } from '#/services/profile'
import { type TestApp } from '#/services/testApp'
import { type ParametersOf } from '#/shell/navigation'
import { UserActions } from '#/state/user'
import { getMotherProfile } from '#/storage/profile'
import { saveAccepted, saveLocal } from '#/storage/writes'
import { openOneOf, patience, shows } from '#/testing/screens'
import {
  goBack,
  isClosed,
  isFailureShown,
  press,
  setOnline,
  settled,
  startFamily,
  type,
} from '#/testing/visits'

import * as screens from '.'
import { changeProfile } from './changeProfile'

let app: TestApp
beforeEach(async () => {
  // A permission granted by one test is kept here and would still hold in the next. It has to go
  // before the app starts.
  localStorage.clear()
  app = await startFamily('grace')
})
afterEach(() => app.stop())

async function open<Name extends 'Notifications' | 'Measurements' | 'Feedback'>(
  name: Name,
  ...parameters: ParametersOf<Name>
) {
  await openOneOf(app, screens, name, ...parameters)
  await settled()
}

/**
 * Looked up on each call, so that a test sees the account as it is after its last step.
 */
const account = () => app.server.store.get('accounts', 'grace')
const posts = () => app.requests().filter((request) => request.startsWith('POST'))
const switchOf = (name: string) => screen.getByRole('switch', { name: `${name} selector` })
const toggle = (name: string) => press(`${name} selector`, 'switch')

/**
 * Changes the name on the phone alone, as an edit that still has to be sent.
 */
async function renameOffline(name: string) {
  const stored = await getMotherProfile()
  if (!stored?.mother) throw new Error('No profile is stored')
  const row = { username: stored.username, mother: { ...stored.mother, name } }
  await saveLocal('UserMotherProfile', [row])
}

describe('units', () => {
  test("the region's units are only shown; a failed change stores nothing and can be left", async () => {
    // With no entry on the phone, the region's units are shown although the profile says metrical.
    // Going back must not mistake them for a choice.
    await keyValueStore.removeItem('units')
    await changeProfile(app.store, { units: 'metrical' })
    const before = posts()
    await open('Measurements')
    expect(screen.getByRole('radio', { name: 'Standard selector' })).toBeChecked()
    await goBack()
    expect([isClosed(), posts()]).toEqual([true, before])

    screen.unmount()
    await open('Measurements')
    // No `times` is given, so the refusal lasts. Going back tries to save, fails and keeps the
    // screen open until the user gives up the change.
    app.server.faults.add({ matching: 'POST /api/', reply: 'refuse' })
    await press('Standard selector', 'radio')
    await goBack()
    expect(isClosed()).toBe(false)
    await press('LEAVE WITHOUT SAVING')
    expect([isClosed(), await keyValueStore.getItem('units')]).toEqual([true, null])
    expect(await getMotherProfile()).toMatchObject({ mother: { units: 'metrical' } })
  })

  test('those that another phone has chosen are not undone by a look at them', async () => {
    const stored = await getMotherProfile()
    const mother = { ...stored!.mother!, units: 'metrical' }
    // Stored as accepted by the server, so this is no local edit that waits to be sent.
    await saveAccepted('UserMotherProfile', [{ username: stored!.username, mother }])
    const before = posts()
    await open('Measurements')
    await goBack()
    expect(posts()).toEqual(before)
    expect(await keyValueStore.getItem('units')).toBe('metrical')
  })

  test('an unsent edit of the profile goes along, also one that is made during the request', async () => {
    await renameOffline('Gracie')
    // Only the units are asked for, yet the unsent name has to reach the server with them.
    await changeProfile(app.store, { units: 'metrical' })
    expect(account()?.mother).toMatchObject({ name: 'Gracie', units: 'metrical' })
    expect(await getMotherProfile()).toMatchObject({ isSync: true })

    // Not awaited yet, so that the next edit falls into the running request. The row may count as
    // synced only once "Gray" has been sent as well.
    const change = changeProfile(app.store, { units: 'imperial' })
    await renameOffline('Gray')
    await change
    expect(account()?.mother).toMatchObject({ name: 'Gray', units: 'imperial' })
    expect(await getMotherProfile()).toMatchObject({
      isSync: true,
      mother: { name: 'Gray', units: 'imperial' },
    })
  })
})

/**
 * Writes straight to the server's store, so the phone learns of it only by asking. The spread
 * keeps the fields that aren't changed.
 */
const changeElsewhere = (changes: Partial<ReturnType<typeof account>>) =>
  app.server.store.put('accounts', { ...account()!, ...changes })

test('a setting waits for an older state of the profile that is on its way', async () => {
  await changeProfile(app.store, { units: 'metrical' })
  // Only the first request is held back, by 300 ms. If the second didn't wait, it would arrive
  // earlier, and the first would then overwrite "imperial" with the "metrical" it set out with.
  app.server.faults.add({ matching: 'POST /api/rest/profile', delay: 300, times: 1 })
  const first = changeProfile(app.store, { isOptedInForEmail: true })
  const second = changeProfile(app.store, { units: 'imperial' })
  expect(await Promise.all([first, second])).toEqual([true, true])
  expect(account()?.mother).toMatchObject({ isOptedInForEmail: true, units: 'imperial' })
})

describe('what another phone has changed while a screen was open', () => {
  // Announces the catch-up, then fetches the profile and stores it, as separate steps. `act` lets
  // the open screen take in the changes before the test goes on.
  async function catchUp() {
    await act(async () => {
      announceCatchUp()
      await app.send(UserActions.getUserProfile())
      await keepProfile(app.store.getState())
    })
    await settled()
  }

  test('shows, and is not undone', async () => {
    await open('Notifications')
    expect(switchOf('Mail')).toBeChecked()
    expect(switchOf('Email newsletters')).not.toBeChecked()
    const { mother, optIn } = account()!
    // The newsletter belongs to the mother's profile and the mail to the opt-in record, so both
    // have to be brought up to date.
    changeElsewhere({
      mother: { ...mother, isOptedInForEmail: true },
      optIn: { ...optIn!, isOptedInForMail: false },
    })
    await catchUp()
    await waitFor(() => expect(switchOf('Mail')).not.toBeChecked())
    expect(switchOf('Email newsletters')).toBeChecked()
    // A position that came from the server is no edit by the user, so leaving must not send it
    // back.
    const before = posts()
    await goBack()
    expect([isClosed(), posts()]).toEqual([true, before])
  })

  test('leaves what the user has typed', async () => {
    await open('Notifications')
    type('City', 'Peoria')
    const { address, ...optIn } = account()!.optIn!
    // The other phone changes both fields, but only the city has been typed over here.
    changeElsewhere({
      optIn: { ...optIn, address: { ...address!, city: 'Pekin', postalCode: '61554' } },
    })
    await catchUp()
    // Waiting for the new ZIP proves that the other phone's record has arrived. Only then does it
    // mean anything that the city is still "Peoria".
    await waitFor(() => expect(screen.getByLabelText('ZIP')).toHaveProp('value', '61554'))
    expect(screen.getByLabelText('City')).toHaveProp('value', 'Peoria')
  })
})

test('milk that was stored without the permission gets the alerts that are switched on', async () => {
  // Three days ahead, so that both the alert before the expiry and the one at the expiry can still
  // be scheduled.
  const expireAt = new Date(now() + 3 * 24 * 3600_000).toISOString()
  await saveLocal('VirtualFreezerSchema', [
    {
      ...{ id: 'bag', userId: 'grace@example.com', trackAt: expireAt, expireAt, isConsumed: false },
      ...{ containerType: 2, number: 4, location: 2, tray: 1, trackingMethod: 2 },
      ...{ amount: 80, unit: 'ml' },
    },
  ])
  // With one of the two alerts switched off, the counts below show which switches were obeyed.
  await keyValueStore.setItem('milk_about_to_expire', 'false')
  setOnline(app, false)
  const endAlerts = startAlerts(app.store)
  await open('Notifications')
  // The switch is locked without the permission, so this press must not change its entry. The
  // later count of one relies on that.
  await toggle('Milk expired')
  expect(switchOf('Milk expired')).not.toBeChecked()
  expect(service.pending.size).toBe(0)

  screen.unmount()
  localStorage.setItem('permission:notifications', 'granted')
  await open('Notifications')
  // Awaited here so that the alerts have been matched before they are counted. One is pending, for
  // "Milk expired", whose missing entry means on.
  await matchAlerts()
  expect(service.pending.size).toBe(1)
  await toggle('Milk about to expire')
  await waitFor(() => expect(service.pending.size).toBe(2), patience)
  await toggle('Milk expired')
  await waitFor(() => expect(service.pending.size).toBe(1), patience)
  endAlerts()
})

test('each switch writes its entry in the form that its readers expect, or jumps back', async () => {
  const entries = () => keyValueStore.multiGet(['never_show_again', 'cp_popup_notif'])
  await open('Notifications')
  // First both go off, then both on again. The first entry means "never show again", so off is
  // "true" and on removes it; the second simply holds "false" or "true".
  for (const expected of [
    ['true', 'false'],
    [null, 'true'],
  ]) {
    await toggle('Missing milk volume')
    await toggle('Content personalization')
    expect(await entries()).toEqual(expected)
  }

  // The write fails before anything is stored. The position read back is on, because a missing
  // entry means on.
  jest.spyOn(keyValueStore, 'setItem').mockRejectedValueOnce(new Error('The disk is full'))
  await toggle('Congratulations')
  expect(switchOf('Congratulations')).toBeChecked()
  expect(isFailureShown()).toBe(true)
})

describe('subscriptions', () => {
  test('an edited address is checked, then saved once, with the number for text messages', async () => {
    await open('Notifications')
    type('City', '')
    await goBack()
    expect(screen.getByText('Please enter city')).toBeOnTheScreen()

    type('City', 'PEORIA')
    type('ZIP', '616')
    await goBack()
    expect(screen.getByText('This postal code does not exist.')).toBeOnTheScreen()
    await press('Close')

    type('ZIP', '61602')
    await goBack()
    expect(isClosed()).toBe(true)
    // Checking an address is a POST too, so it is left out of the count of saves.
    expect(posts().filter((request) => !request.includes('validate-address'))).toHaveLength(1)
    // Only the address was edited, but the phone number must not get lost from the record.
    expect(account()?.optIn).toMatchObject({
      isOptedInForSms: true,
      phone: '(217) 555-0142',
      address: { streetAddress2: '  ', city: 'PEORIA', postalCode: '61602' },
    })
  })

  test('post that was cancelled on another phone since is not ordered again', async () => {
    await open('Notifications')
    // The open screen still shows the post as ordered. Saving the beta test must therefore not
    // send along that outdated position.
    changeElsewhere({ optIn: { ...account()!.optIn!, isOptedInForMail: false } })
    await toggle('Beta tester')
    await goBack()
    expect(isClosed()).toBe(true)
    expect(account()?.optIn).toMatchObject({ isOptedInForMail: false, isOptedInForTesting: true })
  })

  test("post can't be switched until its record is loaded", async () => {
    // The refusal holds for one request only, so that "Retry" can load the record.
    app.server.faults.add({ matching: 'GET /api/rest/profile/opt-in', reply: 'refuse', times: 1 })
    await open('Notifications')
    expect(switchOf('Mail')).toBeDisabled()
    expect(switchOf('Beta tester')).toBeDisabled()

    await press('Retry')
    await toggle('Mail')
    await goBack()
    // Compared as a whole: with neither post nor testing chosen, the record has no address any
    // more.
    expect(account()?.optIn).toEqual({
      isOptedInForSms: true,
      isOptedInForMail: false,
      isOptedInForTesting: false,
      phone: '(217) 555-0142',
    })
  })

  test('the newsletter is sent at once, and its switch returns when that fails', async () => {
    await open('Notifications')
    await toggle('Email newsletters')
    // Nothing is sent until the dialog is confirmed. After that the account changes without
    // leaving the screen.
    expect(posts()).toEqual([])
    await press('OK')
    expect(account()?.mother.isOptedInForEmail).toBe(true)

    // This time the newsletter is to be switched off. The save fails, so the switch has to return
    // to on.
    app.server.faults.add({ matching: 'POST /api/', reply: { status: 500 } })
    await toggle('Email newsletters')
    expect(switchOf('Email newsletters')).toBeChecked()
    expect(isFailureShown()).toBe(true)
  })

  test('offline no e-mail is announced', async () => {
    setOnline(app, false)
    await open('Notifications')
    await toggle('Email newsletters')
    expect(screen.queryByText(/verify your subscription/)).toBeNull()
    expect(isFailureShown()).toBe(true)
  })
})

test('feedback needs a star and a network, and a failed one can be sent again', async () => {
  // Looked up anew each time, since the button's state changes with the star and the network.
  const send = () => screen.getByRole('button', { name: 'SEND' })
  await open('Feedback', { isFrom: 'MoreScreen' })
  expect(send()).toBeDisabled()
  await press('4 Stars', 'radio')
  // The star stays chosen, so being offline is the only reason left for the disabled button.
  setOnline(app, false)
  expect(send()).toBeDisabled()
  setOnline(app, true)
  await act(async () => type('Note', 'Larger buttons, please'))

  // Only the first attempt is refused. "OK" closes the failure, and the second press has to send
  // the same stars and note without typing them again.
  app.server.faults.add({ matching: 'feedback', reply: 'refuse', times: 1 })
  await press('SEND')
  await press('OK')
  await press('SEND')
  expect(screen.getByText('Thank you for your Feedback')).toBeOnTheScreen()
  expect(app.server.store.get('submissions', 'feedback grace')?.body).toMatchObject({
    rating: 4,
    text: 'Larger buttons, please',
    locale: 'en_US',
  })
})

test('a feedback that is accepted without a word is no failure', async () => {
  await open('Feedback', { isFrom: 'MoreScreen' })
  await press('4 Stars', 'radio')
  // A 204 has no body, so success must not depend on reading one.
  app.server.faults.add({ matching: 'feedback', reply: { status: 204, body: '' } })
  await press('SEND')
  expect(screen.getByText('Thank you for your Feedback')).toBeOnTheScreen()
})

test('a feedback that fails after the user has left is still reported', async () => {
  await open('Feedback', { isFrom: 'MoreScreen' })
  await press('4 Stars', 'radio')
  app.server.faults.add({ matching: 'feedback', reply: 'refuse' })
  // Fired directly and not through `press`, so that going back follows while the request is still
  // running.
  fireEvent.press(screen.getByRole('button', { name: 'SEND' }))
  await goBack()
  // The screen is gone by now, so the failure has to appear outside it.
  await shows('Oops!')
})
