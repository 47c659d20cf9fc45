/** The controls of a screen, by the whole name that a screen reader says. */
import { type Page } from '@playwright/test'

type Name = string | RegExp

export const button = (phone: Page, name: Name) => phone.getByRole('button', { name, exact: true })

export const radio = (phone: Page, name: Name) => phone.getByRole('radio', { name, exact: true })

export const press = (phone: Page, name: Name, role: 'button' | 'radio' | 'switch' = 'button') =>
  phone.getByRole(role, { name, exact: true }).click()

/** Answers the open dialog that asks where a photo is to come from, and hands over a picture. */
export async function pickPhoto(phone: Page): Promise<void> {
  const chooser = phone.waitForEvent('filechooser')
  await press(phone, 'Choose from Library...')
  await (await chooser).setFiles('App/Images/logoIcon.png')
}
