/** The tools for looking at a screen: its address, the development page, and what is found on it. */
import { expect, test } from './app'
import { axeFindings, layoutFindings } from './findings'
import { openScreen } from './phone'

test('a link of the development page opens its screen signed in, and only once', async ({
  openPhone,
}) => {
  const phone = await openPhone()
  await phone.goto('/dev/screens')
  await phone.getByRole('link', { name: 'A nappy, as the voice assistant opens it' }).click()
  await expect(phone.getByRole('radio', { name: 'Both' })).toBeChecked()
  await phone.reload()
  await expect(phone.getByText('Last Tracked')).toBeVisible()
  expect(new URL(phone.url()).search).toBe('')
  await expect(openScreen(phone, { route: 'Nowhere' })).rejects.toThrow('No screen has the route')
})

test('a signed-out route gets the account’s session and stays outside the app', async ({
  openAt,
}) => {
  const phone = await openAt('StartScreen', { account: 'leyla' })
  await expect(phone.getByRole('button', { name: 'CONTINUE' })).toBeVisible()
  expect(await (await phone.request.get('/api/rest/profile')).text()).toContain('Leyla')
})

test('texts grow with the font scale, each up to its cap', async ({ openAt }) => {
  const phone = await openAt('NappyTrackingScreen')
  const sizeOf = (text: string) =>
    phone
      .getByText(text, { exact: true })
      .evaluate((element) => parseFloat(getComputedStyle(element).fontSize))
  const [label, button] = [await sizeOf('Type'), await sizeOf('SAVE')]
  await openScreen(phone, { route: 'NappyTrackingScreen' }, { fontScale: 1.5 })
  expect((await sizeOf('Type')) / label).toBeCloseTo(1.5)
  expect((await sizeOf('SAVE')) / button).toBeCloseTo(1.3)
})

test('each kind of fault is found, and what only looks like one is not', async ({ page }) => {
  const box = (style: string, content = 'Some longer words') =>
    `<div style="width: 70px; ${style}">${content}</div>`
  const over = (style: string) => box('') + box(`position: absolute; top: 8px; ${style}`, 'Above')
  const cases: [html: string, kinds: string[]][] = [
    [box('height: 28px; overflow: hidden'), ['cut']],
    [box('height: 18px; overflow: hidden', box('', 'Some longer')), ['cut']],
    [box('height: 28px; overflow: auto'), []],
    [box('white-space: nowrap; background: gold'), ['spills']],
    [box('white-space: nowrap; overflow: hidden; text-overflow: ellipsis'), ['limited lines']],
    [box('overflow-wrap: break-word', 'Milchvorratsbeutel'), ['split word']],
    [over(''), ['collides']],
    [over('background: white'), []],
    ['<input placeholder="Some longer words" style="width: 50px; height: 44px">', ['cut']],
    ['<button style="width: 44px; height: 40px">A</button>', ['small target']],
    ['<button style="width: 44px; height: 44px">A</button>', []],
  ]
  for (const [html, kinds] of cases) {
    await page.setContent(`<body style="font: 16px/18px sans-serif">${html}`)
    const found = await layoutFindings(page)
    expect
      .soft(
        found.map(({ kind }) => kind),
        html,
      )
      .toEqual(kinds)
  }
  await page.setContent('<img src="data:," width="50" height="50">')
  expect(await axeFindings(page)).toContainEqual({
    kind: 'axe',
    what: expect.stringContaining('image-alt'),
  })
})
