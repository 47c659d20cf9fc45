/** Counts what is drawn each second in a page. */
import { join } from 'node:path'

import { type Page } from '@playwright/test'

declare global {
  var benchDraws: { all: number; changes: number }
}

const seconds = 10

/** From the phone's next start on. */
export const countDraws = (phone: Page) =>
  phone.addInitScript({ path: join(__dirname, 'drawsInPage.js') })

export async function printDraws(name: string, phone: Page) {
  await phone.waitForLoadState('networkidle')
  await phone.waitForTimeout(3000)
  const before = await phone.evaluate(() => benchDraws)
  await phone.waitForTimeout(seconds * 1000)
  const after = await phone.evaluate(() => benchDraws)
  const perSecond = (key: keyof typeof after) => ((after[key] - before[key]) / seconds).toFixed(1)
  console.log(
    `${name.padEnd(34)}${perSecond('changes')} (aim 1)   ` +
      `views drawn per second, made of ${perSecond('all')} components`,
  )
}
