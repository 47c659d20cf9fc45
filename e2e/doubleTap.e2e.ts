import { type Locator } from '@playwright/test'

import { expect, type Page, test } from './app'
import { runUntilShown } from './phone'

/**
 * Taps the button, and the same spot again as soon as `opened` shows: the worst moment for a second
 * tap. Unlike a journey's click, a finger doesn't wait until the spot is free.
 */
async function doubleTap(phone: Page, button: Locator, opened: Locator) {
  await button.click({ trial: true })
  const box = await button.boundingBox()
  if (!box) throw new Error('The button has no place on the page')
  const tap = () => phone.mouse.click(box.x + box.width / 2, box.y + box.height / 2)
  // The app's time stands still from tap to tap, however slow the machine is.
  await phone.clock.pauseAt(await phone.evaluate(() => Date.now() + 3000))
  await tap()
  await runUntilShown(phone, opened)
  await tap()
  await phone.clock.resume()
  // Whatever the second tap did has happened by then.
  await phone.waitForTimeout(1000)
}

test('the second tap of a double tap reaches neither the screen nor the dialog that the first one opened', async ({
  openPhone,
}) => {
  const phone = await openPhone('Nora', { setsClock: true })
  const button = (name: string) => phone.getByRole('button', { name, exact: true })
  await button('tracking_button').click()
  await button('OK').click()
  await button('close_button').click()

  // A baby's row lies where SWITCH was.
  await doubleTap(phone, button('SWITCH'), phone.getByRole('button', { name: 'Theo' }))
  await expect(phone.getByRole('dialog')).toBeVisible()
  await phone.getByRole('button', { name: 'CANCEL' }).click()

  // The hub's close button lies where the add button was.
  await doubleTap(phone, button('tracking_button'), button('close_button'))
  await expect(button('close_button')).toBeVisible()

  // The Album tab lies where SAVE was.
  await phone.getByRole('button', { name: 'Diaper' }).click()
  const home = phone.getByRole('tab', { selected: true, name: /my baby/i })
  await doubleTap(phone, button('SAVE'), home)
  await expect(home).toBeVisible()
})
