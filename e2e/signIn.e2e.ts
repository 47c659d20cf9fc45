import { type Fault } from '../dev/server/faults'
import { expect, openSignInPage, type Page, signIn, test } from './app'
import { settle } from './findings'
import { goTo, openScreen } from './phone'

const noInternet = 'The internet connection seems to be down'
const somethingWentWrong = 'Something went wrong. Please try again later'

test('a mother signs in and is in the app', async ({ openPhone }) => {
  const phone = await openPhone()
  await signIn(phone, 'Nora')
  await expect(phone.getByText('MY BABY')).toBeVisible()
  await phone.reload()
  await expect(phone.getByText('MY BABY')).toBeVisible()
})

test('the server was gone when the app first started, and is back', async ({
  server,
  openPhone,
}) => {
  server.faults.add({ matching: 'GET /api/config', reply: 'vanish' })
  const phone = await openPhone()
  await expect(phone.getByText('The server is not responding')).toBeVisible()
  server.faults.clear()
  await phone.getByRole('button', { name: 'OK' }).click()
  await signIn(phone, 'Nora')
  await expect(phone.getByText('MY BABY')).toBeVisible()
})

test('without a network the start screen says so, and goes on when it is back', async ({
  openPhone,
}) => {
  const phone = await openPhone()
  const notice = phone.getByText(noInternet)
  // A request that the loss of the network cuts off has a message of its own.
  await phone.getByRole('button', { name: 'CONTINUE' }).waitFor()
  await settle(phone)
  await phone.context().setOffline(true)
  await expect(notice).toBeVisible()
  await phone.getByRole('button', { name: 'CANCEL' }).click()
  await expect(notice).toBeHidden()
  await phone.getByRole('button', { name: 'CONTINUE' }).click()
  await expect(notice).toBeVisible()
  await phone.getByRole('button', { name: 'RETRY' }).click()
  await expect(notice).toBeVisible()
  await phone.context().setOffline(false)
  await expect(notice).toBeHidden()
  await openSignInPage(phone)
})

test('a sign-in that was given up has no part in the next one', async ({ server, openPhone }) => {
  const lateness = 5000
  const phone = await openPhone()
  await openScreen(phone, { route: 'StartScreen' })
  server.faults.add({ matching: 'GET /api/oauth', times: 1, delay: lateness })
  const exchange = phone.waitForRequest(/oauth\?id_token/)
  await signIn(phone, 'Leyla')
  await exchange
  const answer = phone.waitForTimeout(lateness + 500)
  await goTo(phone, { route: 'StartScreen' })
  await signIn(phone, 'Nora')
  await expect(phone.getByText('MY BABY')).toBeVisible()
  await answer
  const profile = await phone.request.get('/api/rest/profile')
  expect(await profile.json()).toMatchObject({ mother: { name: 'Nora' } })
})

test.describe('a sign-in that ends early leads back to the start, for another try', () => {
  async function tryAgain(phone: Page) {
    await signIn(phone, 'Nora')
    await expect(phone.getByText('MY BABY')).toBeVisible()
  }

  test('she cancels', async ({ openPhone }) => {
    const phone = await openPhone()
    const page = await openSignInPage(phone)
    await page.getByRole('button', { name: 'Cancel' }).click()
    await tryAgain(phone)
  })

  test('she closes the page', async ({ openPhone }) => {
    const phone = await openPhone()
    await (await openSignInPage(phone)).close()
    await tryAgain(phone)
  })

  test('she loads the app anew', async ({ openPhone }) => {
    const phone = await openPhone()
    const page = await openSignInPage(phone)
    await phone.reload()
    await page.close()
    await tryAgain(phone)
  })

  test('the network goes, and she gives up', async ({ openPhone }) => {
    const phone = await openPhone()
    const page = await openSignInPage(phone)
    await phone.context().setOffline(true)
    await expect(phone.getByText(noInternet)).toBeVisible()
    await phone.getByRole('button', { name: 'CANCEL' }).click()
    await expect(phone.getByRole('button', { name: 'CONTINUE' })).toBeVisible()
    await expect(phone.getByText(noInternet)).toBeHidden()
    expect(page.isClosed()).toBe(true)
    await phone.context().setOffline(false)
    await openSignInPage(phone)
  })

  const exchange = 'GET /api/oauth?id_token'
  const profile = 'GET /api/rest/profile'
  const answer = (body: object | string) => ({ status: 200, body })
  const faults: [what: string, fault: Fault, account?: string][] = [
    ['the provider gives no tokens', { matching: 'POST /oidc/token', reply: 'vanish' }],
    ['the server does not answer', { matching: exchange, reply: 'vanish' }],
    ['something else answers', { matching: exchange, reply: answer('<p>Free Wi-Fi</p>') }],
    ['the server gives no session', { matching: exchange, reply: answer({ refresh_token: '' }) }],
    ['the market fails', { matching: 'POST /api/rest/profile/market', reply: 'refuse' }, 'new'],
    ['the profile fails', { matching: profile, reply: 'refuse' }],
    ['the profile is nobody’s', { matching: profile, reply: answer({ client: {} }) }],
  ]
  for (const [what, fault, account = 'Nora'] of faults) {
    test(what, async ({ server, openPhone }) => {
      const phone = await openPhone()
      server.faults.add(fault)
      await signIn(phone, account)
      await expect(phone.getByText(somethingWentWrong)).toBeVisible()
      server.faults.clear()
      await phone.getByRole('button', { name: 'OK' }).click()
      await tryAgain(phone)
    })
  }

  test('the page was loaded without a part of the app that keeps the records', async ({
    openPhone,
  }) => {
    const phone = await openPhone()
    const part = /\/worker-\w+\.js$/
    await phone.route(part, (route) => route.abort())
    await phone.reload()
    await signIn(phone, 'Nora')
    await expect(phone.getByText(somethingWentWrong)).toBeVisible()
    await phone.unroute(part)
    await phone.getByRole('button', { name: 'OK' }).click()
    await tryAgain(phone)
  })
})
