import { type Phone } from '../Phone'
import { expectDrawn, goHome, open } from './routes'

export async function start(phone: Phone): Promise<void> {
  phone.start()
  await phone.see('CONTINUE')
}

export async function signIn(phone: Phone, account: string): Promise<void> {
  await goHome(phone)
  await phone.press('CONTINUE')
  await phone.until('the sign-in page', () => phone.app.browser.isOpen)
  expectDrawn(phone, 'LoginScreen1')
  await phone.app.browser.signIn(account)
}

export async function logOut(phone: Phone): Promise<void> {
  await goHome(phone)
  open(phone, 'MotherInfoScreen')
  await phone.press('LOG OUT')
  await phone.press('OK')
  await phone.see('CONTINUE')
}
