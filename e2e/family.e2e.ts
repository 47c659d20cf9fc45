import { type LocalServer } from '../dev/server/server'
import { expect, type Page, signIn, test } from './app'
import { pickPhoto } from './controls'

const press = (phone: Page, name: string | RegExp) =>
  phone.getByRole('button', { name, exact: true }).last().click()

const shown = (phone: Page, text: string) =>
  phone.getByText(text, { exact: true }).filter({ visible: true })

async function openFromMore(phone: Page, row: RegExp) {
  await phone.getByRole('tab', { name: /more/i }).click()
  await press(phone, row)
}

async function enterMeasure(phone: Page, field: string, amount: string) {
  await press(phone, field)
  await phone.getByRole('dialog').getByRole('textbox').fill(amount)
  await phone.getByRole('dialog').getByRole('button', { name: 'Back' }).click()
}

const babiesCalled = ({ store }: LocalServer, name: string) =>
  store.all('babies').filter((baby) => baby.name === name)

test('a baby added offline arrives once with her photo; a caregiver joins, sees her and is removed', async ({
  server,
  openAt,
}) => {
  test.slow()
  const mother = await openAt('MyBabyScreen', { account: 'leyla' })
  await expect(shown(mother, 'Emil')).toBeVisible()
  await openFromMore(mother, /^Baby Profile/)
  await press(mother, 'Add New Baby')

  await mother.context().setOffline(true)
  await press(mother, 'Baby Birth/Due Date *')
  await press(mother, 'Last month')
  await mother.getByTestId('calendar-day').nth(10).click()
  await press(mother, 'OK')
  await mother.getByLabel("Baby's Name / Nickname").fill('Mia')
  await enterMeasure(mother, "Baby's Birth Weight", '3.45')
  await enterMeasure(mother, "Baby's Birth Length", '50')
  await press(mother, 'Upload Baby’s Photo')
  await pickPhoto(mother)
  await expect(
    mother.getByRole('button', { name: 'Upload Baby’s Photo' }).locator('img'),
  ).toBeVisible()
  await press(mother, 'SAVE')
  await expect(mother.getByRole('button', { name: 'Mia' }).locator('img')).toBeVisible()

  await mother.context().setOffline(false)
  const photos = () =>
    babiesCalled(server, 'Mia').map(({ id }) => server.store.get('pictures', id)?.type)
  await expect.poll(photos).toEqual(['image/jpeg'])
  expect(babiesCalled(server, 'Mia')).toMatchObject([
    { birthWeight: { unit: 'gram', quantity: 3450 }, birthHeight: { unit: 'mm', quantity: 500 } },
  ])

  await press(mother, 'Back')
  await press(mother, /^Caregivers/)
  await press(mother, 'Add new Caregiver')
  await mother.getByLabel('Name*').fill('Jonas')
  await press(mother, 'Relationship')
  await mother.getByRole('radio', { name: 'Nanny' }).click()
  await press(mother, 'SAVE AND INVITE')
  const code = await mother
    .getByRole('dialog')
    .getByText(/^[A-Z\d]{16}$/)
    .innerText()
  await press(mother, 'CLOSE')
  await expect(shown(mother, 'Waiting for confirmation')).toBeVisible()

  const caregiver = await openAt('BabiesScreen', { account: 'jonas' })
  await press(caregiver, 'Enter caregiver invitation code')
  await caregiver.getByLabel('Invitation code').fill(code)
  await press(caregiver, 'NEXT')
  await expect(shown(caregiver, 'Mia')).toBeVisible()
  await expect(shown(caregiver, 'Emil')).toBeVisible()

  await press(mother, 'Back')
  await press(mother, /^Caregivers/)
  await press(mother, /^Jonas.*Active/)
  await press(mother, 'DELETE')
  await press(mother, 'YES')
  await expect(shown(mother, 'Deleted')).toBeVisible()

  await press(caregiver, 'Back')
  await openFromMore(caregiver, /^Baby Profile/)
  await expect(shown(caregiver, 'Theo')).toBeVisible()
  await expect(shown(caregiver, 'Mia')).toBeHidden()
})

test('an entry left behind by a log-out offline arrives when she is back; a deleted account is gone', async ({
  server,
  openAt,
}) => {
  test.slow()
  const phone = await openAt('MyBabyScreen')
  await expect(shown(phone, 'Ida')).toBeVisible()
  await phone.context().setOffline(true)
  await press(phone, 'tracking_button')
  await press(phone, 'OK')
  await press(phone, /Diaper/)
  await phone.getByLabel('Add Note').fill('before the log-out')
  await press(phone, 'SAVE')
  await openFromMore(phone, /^My Profile/)
  await press(phone, 'LOG OUT')
  await press(phone, 'OK')
  await expect(shown(phone, 'LOG OUT')).toBeHidden()

  const entries = () =>
    server.store.all('trackings').filter(({ remark }) => remark === 'before the log-out')
  await phone.context().setOffline(false)
  await phone.goto('/')
  expect(entries()).toEqual([])
  await signIn(phone, 'Nora')
  await expect.poll(entries).toHaveLength(1)

  await openFromMore(phone, /^My Profile/)
  await press(phone, 'DELETE ACCOUNT')
  await phone.getByRole('dialog').getByRole('button', { name: 'DELETE ACCOUNT' }).click()
  await expect(shown(phone, 'Your app account has been deleted')).toBeVisible()
  expect(server.store.has('accounts', 'nora')).toBe(false)
  await phone.reload()
  await press(phone, 'OK')
  await expect(phone.getByRole('button', { name: 'CONTINUE' })).toBeVisible()
})
