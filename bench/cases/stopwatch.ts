/** How much is drawn each second while a stopwatch runs: on its screen, and in the dashboard's banner. */
import { join } from 'node:path'

import { type Page } from '@playwright/test'

import { openScreen } from '../../e2e/phone'
import { type Bench, entries } from '../bench'

declare global {
  var benchDraws: { all: number; changes: number }
}

const seconds = 10

async function printDraws(name: string, phone: Page) {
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

export async function measure({ phoneWith }: Bench): Promise<void> {
  const phone = await phoneWith(entries(20))
  await phone.addInitScript({ path: join(__dirname, '../drawsInPage.js') })
  await openScreen(phone, { route: 'BreastFeedingScreen', params: { isLeftPress: true } })
  await printDraws('stopwatch on its screen', phone)
  await phone.keyboard.press('Escape')
  await phone.getByText('MY BABY').waitFor()
  await printDraws('stopwatch in the banner', phone)
}
