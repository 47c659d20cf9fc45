import { expect, type Page, signIn, test } from './app'

/** What stands on the dashboard: the baby's name and age, and the latest entries by age and content. */
async function expectBaby(phone: Page, name: string, age: string, entry: RegExp) {
  await expect(phone.getByText(name, { exact: true })).toBeVisible()
  await expect(phone.getByText(age)).toBeVisible()
  await expect(phone.getByRole('button', { name: entry }).first()).toBeVisible()
}

const ida = ['Ida', '2 weeks old', /(hour|min)s? ago/] as const
/** Theo's own entries are older than his mother's contractions. */
const theo = ['Theo', '1 year , 10 months', /^Contraction \d+ days ago Cont/] as const

test('a mother sees her baby, switches to the other one, and finds it without the server', async ({
  server,
  openPhone,
}) => {
  const phone = await openPhone('Nora')
  await expectBaby(phone, ...ida)
  await expect(phone.getByText('Knowledge Center')).toBeVisible()
  await expect(phone.getByText('The first feeds')).toBeVisible()

  await phone.getByRole('button', { name: 'SWITCH' }).click()
  await phone.getByRole('button', { name: 'Theo' }).click()
  await expectBaby(phone, ...theo)
  await expect(phone.getByText('First tastes')).toBeAttached()

  server.faults.add({ matching: '/api/', reply: 'vanish' })
  await phone.reload()
  await phone.getByRole('button', { name: 'OK' }).click()
  await expectBaby(phone, ...theo)
  await expect(phone.getByText('First tastes')).toBeAttached()
  await expect(phone.getByRole('button', { name: 'tracking_button' })).toBeVisible()
})

test('a first load that fails says so, and the baby appears once the server is back', async ({
  server,
  openPhone,
}) => {
  server.faults.add({ matching: 'GET /api/rest/babies', reply: { status: 500 } })
  const phone = await openPhone('Nora')
  await expect(phone.getByText('Something went wrong')).toBeVisible()
  await expect(phone.getByRole('button', { name: 'Retry' })).toBeVisible()
  await expect(phone.getByRole('button', { name: 'SWITCH' })).toBeHidden()

  server.faults.clear()
  await expectBaby(phone, ...ida)
})

test('after a lost session, the next account finds its dashboard filled', async ({
  server,
  openPhone,
}) => {
  const phone = await openPhone('Nora')
  await expectBaby(phone, ...ida)
  for (const lost of ['tokens', 'sessions']) {
    await fetch(`${server.address}dev/${lost}`, { method: 'DELETE' })
  }
  await phone.reload()
  await signIn(phone, 'Jonas')
  await expectBaby(phone, ...ida)
  await expect(phone.getByRole('button', { name: 'tracking_button' })).toBeVisible()
})
