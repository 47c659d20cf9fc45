/*
 * Enters invitation codes against a test server. Refusals and missing answers must show their text
 * and leave the code in the field, while an accepted code closes the screen. Each test starts with
 * the screen freshly opened, and `invite` puts the caregiver and the invitation on the server.
 */
import { screen } from '@testing-library/react-native'

import { now } from '#/platform/clock'
import { type TestApp } from '#/services/testApp'

import { isClosed, open, press, setOnline, startFamily, type } from '../testScreens'

let app: TestApp
beforeEach(async () => {
  app = await startFamily()
  await open(app, 'InvitationCodeScreen')
})
afterEach(() => app.stop())

/**
 * Sixteen letters, the fewest that the screen accepts. `code.slice(1)` has 15, so NEXT stays
 * disabled.
 */
const code = 'ABCDEFGHIJKLMNOP'

function invite(familyId: string, expiresAt: number) {
  const { store } = app.server
  store.put('caregivers', { ...store.all('caregivers')[0]!, id: 'new', memberId: '', familyId })
  store.put('invitations', { id: code, caregiverId: 'new', expiresAt })
}

test('a code that is refused or gets no answer has its text, and stays in the field', async () => {
  type('Invitation code', code.slice(1))
  expect(screen.getByRole('button', { name: 'NEXT' })).toBeDisabled()
  type('Invitation code', code)
  // The code is typed once, before the loop, so each further press of NEXT also proves that it is
  // still in the field. Going offline comes last, as it would keep later cases from reaching the
  // server.
  for (const [prepare, text] of [
    [() => undefined, 'Invalid code'],
    [() => invite('leyla', now() - 1), 'The invitation code has expired'],
    [() => invite('nora', now() + 60_000), 'You already belong to this family'],
    [() => app.server.faults.add({ reply: 'vanish' }), /^Something went wrong/],
    [() => setOnline(app, false), 'The internet connection seems to be down'],
  ] as const) {
    prepare()
    await press('NEXT')
    expect(screen.getByText(text)).toBeOnTheScreen()
    await press('OK')
  }
})

test('an accepted code leads back, also when the family cannot be fetched', async () => {
  invite('leyla', now() + 60_000)
  app.server.faults.add({ matching: 'GET /api/', reply: 'vanish' })
  type('Invitation code', ` ${code} `)
  await press('NEXT')
  expect(app.server.store.get('caregivers', 'new')).toMatchObject({ memberId: 'nora' })
  expect(isClosed()).toBe(true)
})
