import { strict as assert } from 'node:assert'

import { type Phone } from '../Phone'
import { goHome, open } from './routes'

/** Until the script has learned the phone's zone, and the profile too. */
async function untilRestarted(phone: Phone, before: Phone['app'], zone: string) {
  await phone.until('the restart', () => phone.app !== before)
  await phone.see('Ida')
  await phone.until('the profile to follow', () => {
    return phone.server.store.get('accounts', 'nora')?.mother.timezone === zone
  })
}

/** She lands while a nappy is being entered. It is of the new place, and only after it the app restarts. */
export async function fly(phone: Phone): Promise<void> {
  const home = Intl.DateTimeFormat().resolvedOptions().timeZone
  const { app } = phone
  await goHome(phone)
  open(phone, 'NappyTrackingScreen')
  await phone.press('Pee')
  phone.flyTo('Pacific/Honolulu')
  await phone.pass(10_000)
  assert.equal(phone.app, app)
  await phone.press('SAVE')
  await phone.until('the nappy', () =>
    phone.server.store.all('trackings').some(({ trackAt }) => trackAt.endsWith('-10:00')),
  )
  await untilRestarted(phone, app, 'Pacific/Honolulu')

  const abroad = phone.app
  phone.flyTo(home)
  await untilRestarted(phone, abroad, home)
}
