/** What only a real browser shows of lists, stacked dialogs and sharing, on the gallery's pages. */
import { readFile } from 'node:fs/promises'

import { expect, newPhone } from './app'
import { settle } from './findings'
import { test } from './gallery'
import { drag } from './phone'

for (const { language, aside, button } of [
  { language: 'en', aside: -1, button: 350 },
  { language: 'ar', aside: 1, button: 40 },
]) {
  test(`rows are swiped away, pulled back and paged (${language})`, async ({ phone }) => {
    await phone.goto(`/?gallery=longList&state=0&language=${language}`)
    const row = (number: number) =>
      phone.getByRole('button', { name: `Entry ${number}`, exact: true })
    await expect(row(1)).toBeVisible()
    await drag(phone, [200, 30], [100 * aside, 0])
    await expect.poll(async () => (await row(1).boundingBox())?.x).toBe(75 * aside)
    await phone.mouse.click(button, 30)
    await expect(row(1)).toBeHidden()
    await expect.poll(async () => (await row(2).boundingBox())?.x).toBe(0)

    await row(3).focus()
    await phone.keyboard.press('Tab')
    await expect.poll(async () => (await row(3).boundingBox())?.x).toBe(75 * aside)
    await phone.keyboard.press('Enter')
    await expect(row(3)).toBeHidden()

    await drag(phone, [200, 30], [0, 200])
    await expect(row(1)).toBeVisible()
    // No drag has counted as a press on its row.
    await expect(phone.getByRole('alertdialog')).toBeHidden()

    await expect(async () => {
      await phone.mouse.wheel(0, 400)
      await expect(row(35)).toBeVisible({ timeout: 300 })
    }).toPass()
  })
}

test('a finger swipes a row, scrolls the list and pulls it', async ({ browser, server }) => {
  const phone = await newPhone(browser, server.address, { hasTouch: true })
  const screen = await phone.context().newCDPSession(phone)
  const slide = async ([x, y]: [number, number], [right, down]: [number, number]) => {
    for (let step = 0; step <= 10; step++) {
      await screen.send('Input.dispatchTouchEvent', {
        type: step === 0 ? 'touchStart' : 'touchMove',
        touchPoints: [{ x: x + (right * step) / 10, y: y + (down * step) / 10 }],
      })
    }
    await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }
  const row = (number: number) =>
    phone.getByRole('button', { name: `Entry ${number}`, exact: true })
  await phone.goto('/?gallery=longList&state=0')
  await expect(row(1)).toBeVisible()
  // The browser hands a touch to a row only once that row has been painted.
  await settle(phone)

  await slide([200, 30], [-120, 4])
  await expect.poll(async () => (await row(1).boundingBox())?.x).toBe(-75)
  // The browser takes a tap right after a quick swipe for the wish to stop its momentum.
  await expect(async () => {
    await phone.touchscreen.tap(350, 30)
    await expect(row(1)).toBeHidden({ timeout: 5000 })
  }).toPass({ timeout: 30_000 })

  await slide([200, 30], [4, 200])
  await expect(row(1)).toBeVisible()

  await slide([200, 600], [-4, -400])
  await expect(row(1)).not.toBeInViewport()
  await expect(phone.getByRole('alertdialog')).toBeHidden()
  await phone.close()
})

test('the Done bar leaves Save free, and Save stays put while it is pressed', async ({ phone }) => {
  await phone.goto('/?gallery=screens&state=1&os=ios')
  await phone.getByRole('textbox').first().click()
  const done = phone.getByRole('button', { name: 'Done' })
  const save = phone.getByRole('button', { name: 'Save' })
  const bar = await done.boundingBox()
  const before = await save.boundingBox()
  expect(before && bar && bar.y - before.y - before.height).toBeGreaterThanOrEqual(0)

  await save.hover()
  await phone.mouse.down()
  await phone.waitForTimeout(100)
  expect(await save.boundingBox()).toEqual(before)
  await phone.mouse.up()
  await expect(done).toBeHidden()
})

test('a dialog keeps its cursor, and the keyboard stays in the one on top', async ({ phone }) => {
  await phone.goto('/?gallery=system')
  const opener = phone.getByRole('button', { name: 'Open a dialog' })
  await opener.click()
  const field = phone.getByRole('dialog', { name: 'New item' }).getByRole('textbox')
  await field.fill('Bag')
  await field.press('Home')
  await field.pressSequentially('Big ')
  await expect(field).toHaveValue('Big Bag')

  await phone.getByRole('button', { name: 'Open another' }).click()
  await expect(phone.getByRole('dialog').getByRole('alert')).toBeVisible()
  await expect(phone.getByRole('textbox')).toBeHidden()
  for (const key of ['Escape', 'Tab', 'Tab', 'Tab', 'Tab']) {
    await phone.keyboard.press(key)
    await expect(phone.locator('input')).not.toBeFocused()
  }
  await phone.getByRole('button', { name: 'OK' }).click()
  await expect(field).toHaveValue('Big Bag')
  await phone.keyboard.press('Escape')
  await expect(opener).toBeFocused()
})

test("a dialog's field stays in view when the keyboard takes its room", async ({ phone }) => {
  await phone.goto('/?gallery=system')
  await phone.getByRole('button', { name: 'Open a dialog' }).click()
  const field = phone.getByRole('textbox')
  await field.click()
  await phone.setViewportSize({ width: 390, height: 270 })
  await expect(field).toBeInViewport({ ratio: 0.9 })
})

test('the share sheet hands over the files themselves', async ({ phone }) => {
  await phone.goto('/?gallery=system')
  await phone.getByRole('button', { name: 'Share two files' }).click()
  const download = phone.waitForEvent('download')
  await phone.getByRole('button', { name: 'Save' }).click()
  expect((await download).suggestedFilename()).toBe('feeds.csv')
  expect(await readFile(await (await download).path(), 'utf8')).toBe('day,count\n1,8\n')
})
