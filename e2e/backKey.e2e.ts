import { expect, test } from './app'

test('the back key stays with an open dialog, and otherwise reaches the screen', async ({
  openAt,
}) => {
  const phone = await openAt('NappyTrackingScreen')
  const kinds = phone.getByRole('radiogroup').first()
  await phone.getByRole('button', { name: 'Baby Image', exact: true }).click()
  await expect(phone.getByRole('dialog')).toBeVisible()
  await phone.keyboard.press('Escape')
  await expect(phone.getByRole('dialog')).toBeHidden()
  await expect(kinds).toBeVisible()
  await phone.keyboard.press('Escape')
  await expect(kinds).toBeHidden()
})
