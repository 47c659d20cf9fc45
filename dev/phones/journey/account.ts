import { strict as assert } from 'node:assert'
import { setTimeout as wait } from 'node:timers/promises'

import { type Phone } from '../Phone'
import { expectDrawn, goHome, open, routeInFront } from './routes'

/** The journey goes on after faults with these texts, and fails by any other. */
function expectFaults(phone: Phone, ...texts: string[]) {
  const isExpected = (fault: string) => texts.some((text) => fault.includes(text))
  const unexpected = phone.takeFaults().filter((fault) => !isExpected(fault))
  assert.deepEqual(unexpected, [])
}

export async function start(phone: Phone): Promise<void> {
  phone.start()
  await phone.see('CONTINUE')
}

async function openSignInPage(phone: Phone) {
  await goHome(phone)
  await phone.press('CONTINUE')
  await phone.until('the sign-in page', () => phone.browser.isOpen)
  expectDrawn(phone, 'LoginScreen1')
}

/** On a new phone whose network is too weak to load the configuration, until it gets better. */
export async function signInTooEarly(phone: Phone): Promise<void> {
  phone.server.faults.add({ matching: 'GET /api/config', reply: 'vanish' })
  phone.start()
  await phone.press('OK')
  await phone.press('CONTINUE')
  await phone.press('OK')
  expectFaults(phone, 'fetch failed', 'authorize error')
  phone.server.faults.clear()
  await openSignInPage(phone)
  await goHome(phone)
  phone.kill()
}

/** On Android by the app's icon, as after reading a mailed code. The app doesn't wait for the pages then. */
async function comeBack(phone: Phone) {
  phone.app.emit('appStateDidChange', { app_state: 'active' })
  await phone.until('the start screen', () => routeInFront(phone) === 'StartScreen')
  expectFaults(phone, 'authorize error')
}

/** On Android she finishes after she has come back once. */
export async function signIn(phone: Phone, account: string): Promise<void> {
  await openSignInPage(phone)
  if (phone.os === 'android') await comeBack(phone)
  await phone.browser.signIn(account)
}

/** On Android she comes back and begins anew, which shows the same pages. */
export async function signInAgain(phone: Phone, account: string): Promise<void> {
  if (phone.os === 'android') {
    await openSignInPage(phone)
    await comeBack(phone)
  }
  await signIn(phone, account)
}

/** On Android the pages outlive the app, and start it by their link. */
export async function signInWithoutApp(phone: Phone, account: string): Promise<void> {
  if (phone.os === 'ios') return signIn(phone, account)
  await openSignInPage(phone)
  phone.kill()
  phone.start(await phone.browser.signIn(account))
}

/** They also outlive a sign-in that she has given up, and find the app started anew by its icon. */
async function signInLate(phone: Phone, account: string): Promise<void> {
  if (phone.os === 'ios') return signIn(phone, account)
  await openSignInPage(phone)
  await goHome(phone)
  phone.kill()
  await start(phone)
  await phone.browser.signIn(account)
}

/** The app and its libraries have a folder for each kind of copy. */
const copiesInCache = ({ disk }: Phone): string[] =>
  disk.filesBelow(disk.cache).filter((uri) => uri.slice(disk.cache.length).includes('/'))

export async function logOut(phone: Phone): Promise<void> {
  await goHome(phone)
  open(phone, 'MotherInfoScreen')
  await phone.press('LOG OUT')
  await phone.press('OK')
  await phone.see('CONTINUE')
  assert.deepEqual(copiesInCache(phone), [])
}

/** She leaves while the server is still being asked for her session: the request has to end. */
export async function giveUpSignIn(phone: Phone): Promise<void> {
  phone.server.faults.add({ matching: 'GET /api/oauth', times: 1, delay: 60_000 })
  await signInLate(phone, 'leyla')
  const { calls } = phone.app.bridge
  const isSent = () =>
    JSON.stringify(calls.get('Networking.sendRequest'))?.includes('oauth?id_token')
  // The phone's time stands still until the answer is there, or nobody waits for it any more.
  const waiting = phone.pass(0)
  while (!isSent()) await wait(100)
  // iOS tells the app a moment later how the request can be ended.
  await wait(100)
  await Promise.all([waiting, goHome(phone)])
  await phone.untilCalled('Networking.abortRequest')
}
