/*
 * Drives the profile screen against a test server that holds the account "nora", and checks the
 * server, the phone's stored profile and the screen. Leaving by the back arrow is the step that
 * saves, so most expectations follow `goBack`. Each test of the screen gets an app of its own,
 * because requests, faults and the connection are changed along the way. The table at the end
 * checks the choice of the privacy line without any screen.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native'

import { type TestApp } from '#/services/testApp'
import { getMotherProfile } from '#/storage/profile'

import {
  goBack,
  isClosed,
  isFailureShown,
  open,
  press,
  setOnline,
  settled,
  startFamily,
  type,
} from '../testScreens'

import { privacyTexts } from './profileRules'

describe('the screen', () => {
  let app: TestApp
  beforeEach(async () => (app = await startFamily()))
  afterEach(() => app.stop())

  const nameField = "Mom's Name / Nickname"
  // A function, so that each call reads the account as it is at that moment.
  const onServer = () => app.server.store.get('accounts', 'nora')?.mother

  test('leaving sends what was changed with the rest as it was; a cancelled date changes nothing', async () => {
    const before = onServer()
    await open(app, 'MotherInfoScreen')
    type(nameField, 'Eleanor')
    await press('Select Date')
    await press(/next/i)
    // A cell in the middle of the next month lies after tomorrow, the earliest day the field
    // accepts, on whatever date the test runs.
    fireEvent.press(screen.getAllByTestId('calendar-day')[15]!)
    await settled()
    await press('CANCEL')
    expect(screen.getByRole('button', { name: 'Select Date' })).toBeOnTheScreen()
    // The first answer is still marked: a pressed day does not reach the form before it is
    // confirmed.
    expect(screen.getAllByRole('radio')[0]).toBeChecked()
    await goBack()
    expect(onServer()).toMatchObject({ ...before, name: 'Eleanor' })
    expect(await getMotherProfile()).toMatchObject({ isSync: true, mother: { name: 'Eleanor' } })
    expect(isClosed()).toBe(true)
  })

  test('offline it opens without a request, and a later reload keeps the unsent change', async () => {
    setOnline(app, false)
    const { length } = app.requests()
    await open(app, 'MotherInfoScreen')
    type(nameField, 'Eleanor')
    await goBack()
    // The count is taken before the opening and compared after the leaving, so it covers the
    // reload and the save alike.
    expect([app.requests().length, isFailureShown()]).toEqual([length, false])

    screen.unmount()
    setOnline(app, true)
    await open(app, 'MotherInfoScreen')
    expect(screen.getByDisplayValue('Eleanor')).toBeOnTheScreen()
    // Going online and reloading does not by itself mark the change as sent.
    expect(await getMotherProfile()).toMatchObject({ isSync: false, mother: { memberId: 'nora' } })
  })

  test('with the server down it stays open, and a change waits in the outbox', async () => {
    app.server.faults.add({ reply: { status: 503 } })
    await open(app, 'MotherInfoScreen')
    // Answers the alert about the failed reload. That one has no action on OK, unlike the alert
    // after a failed save, which closes the screen.
    await press('OK')
    expect(isClosed()).toBe(false)

    type(nameField, 'Eleanor')
    await goBack()
    expect(isClosed()).toBe(true)
    // The save counts as successful although the server has not taken it, which is why the screen
    // could close.
    expect(await getMotherProfile()).toMatchObject({ isSync: false, mother: { name: 'Eleanor' } })
  })

  test('the language that a profile lacks is added to what other phones have changed', async () => {
    // Each later change starts from this first copy of the account, so the missing language has to
    // be repeated in the second call.
    const account = app.server.store.get('accounts', 'nora')!
    const changeElsewhere = (changes: Partial<typeof account.mother>) =>
      app.server.store.put('accounts', { ...account, mother: { ...account.mother, ...changes } })
    changeElsewhere({ locale: undefined })
    await open(app, 'MotherInfoScreen')
    // The name changes after the screen has loaded. As nothing is typed, leaving goes the way of
    // `addLanguage`, which must reload before it replaces the whole profile, or 'Eleanor' would be
    // lost.
    changeElsewhere({ locale: undefined, name: 'Eleanor' })
    await goBack()
    expect(onServer()).toMatchObject({ locale: 'en', name: 'Eleanor' })
  })

  test('no way leads back into the app while the log-out lasts', async () => {
    await open(app, 'MotherInfoScreen')
    await press('LOG OUT')
    fireEvent.press(screen.getByRole('button', { name: 'OK' }))
    // Pressed while the log-out is still running, without waiting for it to settle first.
    await goBack()
    await waitFor(() => expect(app.store.getState().app.signedIn).toBe(false), { timeout: 15_000 })
    expect(isClosed()).toBe(false)
  })

  test('a refused deletion clears nothing', async () => {
    await open(app, 'MotherInfoScreen')
    app.server.faults.add({ matching: 'DELETE ', reply: 'refuse' })
    await press('DELETE ACCOUNT')
    // The dialog's button has the same name as the one on the screen and is rendered after it,
    // hence the last match.
    fireEvent.press(screen.getAllByRole('button', { name: 'DELETE ACCOUNT' }).at(-1)!)
    await settled()
    expect(screen.getByText('Oops!')).toBeOnTheScreen()
    expect(app.store.getState().app.signedIn).toBe(true)
    expect(await getMotherProfile()).toBeDefined()
  })
})

// The first two markets settle the text and the link whatever the region is. The others go by the
// region, and NL, which has no link of its own, falls back to "other_link".
test.each([
  ['LINC_B2C', 'NO', 'us', 'us_link'],
  ['LCAN_B2C', 'US', 'canada', 'can_link'],
  ['INT_B2C', 'NO', 'other', 'norway_link'],
  [undefined, 'NL', 'other', 'other_link'],
])('the privacy line in the market %s and the region %s', (market, region, text, link) => {
  expect(privacyTexts(market, region)).toEqual({ text, link })
})
