import { expect, test } from './app'

test('an article is found, read, followed, kept as a favourite and let go again', async ({
  openAt,
}) => {
  const phone = await openAt('MyBabyScreen')
  const button = (name: string) => phone.getByRole('button', { name, exact: true })
  const heading = (name: string) => phone.getByRole('heading', { name })

  await button('Search articles').click()
  const field = phone.getByRole('textbox', { name: 'Search articles' })
  await field.fill('stored milks')
  await expect(phone.getByText('No results found.')).toBeVisible()
  await field.fill('STORED')
  await button('Stored milk, easy to find').click()

  const body = phone.frameLocator('iframe')
  await expect(body.frameLocator('iframe').getByRole('heading')).toHaveText('Storage')
  const reachesStorage = () => {
    try {
      return parent.localStorage.length >= 0
    } catch {
      return false
    }
  }
  expect(await body.locator('body').evaluate(reachesStorage)).toBe(false)

  // The links stand still once the picture is there and the view has the page's height.
  const isWhole = () =>
    document.readyState === 'complete' && innerHeight === document.documentElement.offsetHeight
  await expect.poll(() => body.locator('body').evaluate(isWhole)).toBe(true)
  await body.getByRole('link', { name: 'Read on' }).click()
  await expect(heading('Starting to pump')).toBeVisible()
  await expect(phone.locator('iframe[src$="?autoplay=0&playsinline=1"]')).toBeVisible()
  await button('Favourite').click()
  await expect(button('Favourite')).toHaveAttribute('aria-pressed', 'true')

  // The linked article has taken the place of the first one.
  await button('Back').click()
  await expect(field).toHaveValue('STORED')
  await button('Back').click()

  await phone.getByRole('button', { name: /favou?rite articles/i }).click()
  await expect(heading('Favorites')).toBeVisible()
  await button('Starting to pump').click()
  await button('Favourite').click()
  await button('YES').click()
  await expect(button('Favourite')).toHaveAttribute('aria-pressed', 'false')
  await button('Back').click()
  await expect(phone.getByText('Your list of favorite articles is empty')).toBeVisible()
})
