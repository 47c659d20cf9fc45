import { lastingCode } from '../dev/server/family'
import { expect, newPhone, type Page, signIn, test } from './app'
import { button, pickPhoto, press } from './controls'
import { openScreen } from './phone'

test.use({ temper: 'bare' })

const somethingWentWrong = 'Something went wrong. Please try again later'

const choose = (phone: Page, name: string) => phone.getByRole('radio', { name }).click()
const fill = (phone: Page, name: string, text: string) =>
  phone.getByPlaceholder(name).filter({ visible: true }).fill(text)

async function dismiss(phone: Page, message: string, name = 'OK') {
  await expect(phone.getByText(message)).toBeVisible()
  await press(phone, name)
}

test('a new mother with a photo reaches the dashboard, though a reply is lost', async ({
  server,
  openPhone,
}) => {
  const phone = await openPhone()
  await signIn(phone, 'Someone new')
  await expect(phone.getByRole('switch')).not.toBeChecked()
  await press(phone, 'Your Country *, United Kingdom')
  await press(phone, 'United States')
  await expect(phone.getByRole('switch', { checked: true })).toHaveCount(2)
  await phone.getByRole('switch', { name: 'news' }).click()

  await fill(phone, 'Your Name', 'Ada')
  await press(phone, 'Baby Birth/Due Date *')
  await press(phone, 'CANCEL')
  await expect(phone.getByRole('alert')).toContainText("Please select baby's birth")
  await press(phone, 'Baby Birth/Due Date *')
  await press(phone, 'Last month')
  await phone.getByTestId('calendar-day').filter({ hasText: '15' }).click()
  await press(phone, 'OK')
  await expect(phone.getByPlaceholder("Baby's Name")).toBeFocused()
  await fill(phone, "Baby's Name", ' ')
  await expect(phone.getByRole('alert')).toHaveText('Please enter baby name')
  await fill(phone, "Baby's Name", ' Ben ')
  await press(phone, 'Upload Baby’s Photo')
  await pickPhoto(phone)
  await expect(button(phone, 'NEXT')).toBeDisabled()
  await choose(phone, 'Boy')

  server.faults.add({ matching: 'POST /api/rest/babies', reply: 'lose' })
  await press(phone, 'NEXT')
  await dismiss(phone, somethingWentWrong)
  server.faults.clear()
  await press(phone, 'NEXT')
  await expect(phone.getByRole('heading', { name: /Welcome.*Ada/s })).toBeVisible()
  await press(phone, "I DON'T HAVE A LUNOVA PUMP")
  await expect(phone.getByText('MY BABY')).toBeVisible()
  await expect(phone.getByText('Ben').first()).toBeVisible()

  const ada = server.store.all('accounts').find(({ mother }) => mother.name === 'Ada')
  expect(ada?.mother).toMatchObject({
    country: 'US',
    market: 'LINC_B2C',
    isOptedInForEmail: false,
    isOptedInForTesting: true,
  })
  const babies = server.store.all('babies').filter(({ memberId }) => memberId === ada?.id)
  expect(babies).toMatchObject([{ name: 'Ben', gender: 1 }])
  expect(server.store.has('pictures', babies[0]?.id ?? '')).toBe(true)
})

test('a caregiver mistypes her code, and then joins the family', async ({ openPhone }) => {
  const phone = await openPhone()
  await signIn(phone, 'Someone new')
  await press(phone, 'Caregiver', 'radio')
  await fill(phone, 'Your Name', 'Oma')
  await fill(phone, 'invitation code', 'WRONG')
  await press(phone, 'NEXT')
  await dismiss(phone, 'Invalid code')
  await fill(phone, 'invitation code', lastingCode)
  await press(phone, 'NEXT')
  await press(phone, "I DON'T HAVE A LUNOVA PUMP")
  await expect(phone.getByText('MY BABY')).toBeVisible()
  await expect(phone.getByText(/^(Ida|Theo)/).first()).toBeVisible()
})

test('a set-up whose session is lost leads back to the start', async ({ server, openPhone }) => {
  const phone = await openPhone()
  await signIn(phone, 'Mira')
  await expect(button(phone, 'NEXT')).toBeEnabled()
  server.faults.add({ matching: 'oauth', reply: { status: 401 } })
  server.faults.add({ matching: '/api/rest', reply: 'expire' })
  await press(phone, 'NEXT')
  await dismiss(phone, somethingWentWrong)
  await expect(button(phone, 'CONTINUE')).toBeVisible()
})

test('a password login is welcomed, and the provider’s reset closes by itself', async ({
  browser,
  server,
}) => {
  const phone = await newPhone(browser, server.address)
  await openScreen(phone, { route: 'LoginScreen2', params: { username: 'nora@example.com' } })
  await press(phone, 'Forgot Password?')
  await press(phone, 'YES')
  await dismiss(phone, 'Email Sent')
  await fill(phone, 'Password', 'wrong')
  await press(phone, 'LOGIN')
  await dismiss(phone, 'Login failed', 'Sign-up')
  await expect(phone.getByPlaceholder('Email *')).toHaveValue('nora@example.com')
  await phone.getByRole('button', { name: 'Back' }).click()
  await fill(phone, 'Password', 'sample')
  await press(phone, 'LOGIN')
  await expect(phone.getByText('Nora!')).toBeVisible()
  await press(phone, 'GO TO YOUR DASHBOARD')
  await expect(phone.getByText('MY BABY')).toBeVisible()

  await openScreen(phone, { route: 'ChangePassword' })
  const page = phone.frameLocator('iframe[title="Change Password"]')
  const next = async (heading: string) => {
    await expect(page.getByText(heading)).toBeVisible()
    await page.getByRole('link').click()
  }
  await next('Is it you?')
  await expect(page.getByText('A new password')).toBeVisible()
  await press(phone, 'Back')
  await next('Is it you?')
  await next('A new password')
  await expect(phone.getByRole('heading', { name: 'Change Password' })).toBeHidden()
  await expect(phone.getByText('MY BABY')).toBeVisible()
  await phone.close()
})

test('she opts in with an address, and answers the questions about her pump', async ({
  server,
  openAt,
}) => {
  const phone = await openAt('OptedSetupScreen', { params: { isSignUp: true }, locale: 'en-US' })
  await phone.getByPlaceholder('Phone Number').pressSequentially('15551234567')
  await choose(phone, 'Yes')
  await choose(phone, "Don't become a tester")
  const lines = { 'First Name': 'Nora', 'Last Name': 'Lane', Address: '1 Elm Street', City: 'Mesa' }
  for (const [name, text] of Object.entries(lines)) await fill(phone, name, text)
  await press(phone, 'State')
  await press(phone, 'AZ')
  await fill(phone, 'ZIP', '852')
  await press(phone, 'NEXT')
  await dismiss(phone, 'This postal code does not exist.', 'Close')
  await fill(phone, 'ZIP', '85201')

  await press(phone, 'NEXT')
  await choose(phone, 'Keep as-is')
  await press(phone, 'EDIT MY ADDRESS')
  await press(phone, 'NEXT')
  await press(phone, 'USE SELECTED ADDRESS')
  await expect(phone.getByText('Do you have a breast pump?')).toBeVisible()
  expect(server.store.get('accounts', 'nora')?.optIn).toMatchObject({
    phone: '+1 (555) 123-4567',
    address: { streetAddress1: '1 ELM ST', streetAddress2: ' ', stateAbbrev: 'AZ' },
  })

  for (const answer of ['Yes', 'Lunova', 'This pregnancy']) await choose(phone, answer)
  await expect(button(phone, 'FINISH')).toBeDisabled()
  await choose(phone, 'Covered by my insurance')
  server.faults.add({ matching: 'hasPump', reply: 'refuse', times: 1 })
  await press(phone, 'FINISH')
  await dismiss(phone, somethingWentWrong)
  await press(phone, 'FINISH')
  await expect(phone.getByText('MY BABY')).toBeVisible()
  expect(server.store.get('accounts', 'nora')?.mother.hasPump).toBe(true)
})
