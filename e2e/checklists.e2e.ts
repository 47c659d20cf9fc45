import { expect, test } from './app'
import { settle } from './findings'
import { drag, openScreen } from './phone'

test('a mother packs her bag offline, and finds every change after a new start', async ({
  openAt,
}) => {
  const phone = await openAt('TrackingScreen', { locale: 'en-GB' })
  const button = (name: string | RegExp) => phone.getByRole('button', { name, exact: true })
  const item = (title: string) => phone.getByRole('switch', { name: `Switch ${title}` })
  const heading = (name: string) => phone.getByRole('heading', { name })

  await button(/^ok$/i).click()
  await phone.context().setOffline(true)
  await button(/Checklists/).click()
  await button('Your hospital bag').click()
  await expect(phone.getByText('38 Items Left')).toBeVisible()
  await expect(button('CLEAR ALL')).toBeHidden()

  await item('Your maternity notes').click()
  await expect(item('Your maternity notes')).toBeChecked()

  await settle(phone)
  const row = await item('Your birth plan').boundingBox()
  if (!row) throw new Error('The item is not on the screen.')
  await drag(phone, [row.x + 200, row.y + row.height / 2], [-100, 0])
  await expect.poll(async () => (await item('Your birth plan').boundingBox())?.x).toBe(row.x - 75)
  await expect(item('Your birth plan')).not.toBeChecked()
  await button(/^Delete label for Your birth plan/).click()
  await expect(item('Your birth plan')).toBeHidden()

  await button('Add Item').click()
  await phone.getByPlaceholder('Add Item').fill('Grandma’s blanket')
  await button('ADD ITEM').click()
  await expect(heading('My Items')).toBeVisible()
  await item('Grandma’s blanket').click()
  await expect(item('Grandma’s blanket')).toBeChecked()
  await button('Back').click()
  await expect(button(/^Your hospital bag/)).toContainText('36 Items Left')

  // A browser fetches the app itself from the server.
  await phone.context().setOffline(false)
  await openScreen(phone, { route: 'ChecklistScreen' })
  await button(/^Your hospital bag\s*36 Items Left$/).click()
  await expect(item('Grandma’s blanket')).toBeChecked()
  await expect(item('Your maternity notes')).toBeChecked()

  await button('CLEAR ALL').click()
  await button(/^yes$/i).click()
  await expect(phone.getByText('38 Items Left')).toBeVisible()
  await expect(item('Grandma’s blanket')).not.toBeChecked()
  await expect(item('Your birth plan')).toBeHidden()
  await button('Back').click()
  await expect(button('Your hospital bag')).toBeVisible()
})
