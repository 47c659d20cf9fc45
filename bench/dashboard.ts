/**
 * Measures how soon the dashboard can be used, with 20,000 entries on the phone against 20: from the
 * start of the app until the latest entries show and a press has opened the choice of babies.
 */
import { performance } from 'node:perf_hooks'

import { type Browser, chromium, type Page } from '@playwright/test'

import { startServer } from '../dev/server/server'
import { localTime } from '../dev/server/times'
import { newPhone, signIn } from '../e2e/app'
import { findBrowser } from '../e2e/browser'

const rounds = 15

/** A phone that holds so many entries of one baby, made one after the other up to now. */
async function phoneWith(browser: Browser, count: number) {
  const server = await startServer({ appFolder: process.env.APP_FOLDER, sampleDays: 0 })
  const babyId = server.store.all('babies').find(({ name }) => name === 'Ida')?.id
  for (let number = 0; number < count; number++) {
    const trackAt = localTime(Date.now() - (number + 1) * 79 * 60_000)
    server.store.put('trackings', {
      id: crypto.randomUUID(),
      babyId,
      memberId: 'nora',
      trackAt,
      createdAt: trackAt,
      trackingType: 4,
      batchType: 1 + (number % 3),
      confirmed: true,
      remark: '',
    })
  }
  const page = await newPhone(browser, server.address)
  await page.goto('/')
  // The first download ends with the entries deleted at any time.
  const downloaded = page.waitForResponse(
    (reply) => /tracking\/deleted/.test(reply.url()) && !/startDate/.test(reply.url()),
    { timeout: 300_000 },
  )
  await signIn(page, 'Nora')
  await downloaded
  return { page, server }
}

async function timeToUse(page: Page): Promise<number> {
  const start = performance.now()
  await page.reload({ waitUntil: 'commit' })
  await page.getByText('1 hour ago').waitFor()
  await page.getByRole('button', { name: 'SWITCH' }).click()
  await page.getByRole('button', { name: 'Theo' }).waitFor()
  return performance.now() - start
}

const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1] ?? NaN

export async function measureDashboard(): Promise<void> {
  const browser = await chromium.launch({ executablePath: findBrowser() })
  const few = await phoneWith(browser, 20)
  const many = await phoneWith(browser, 20_000)
  const times = { few: [] as number[], many: [] as number[] }
  for (let round = 0; round < rounds; round++) {
    times.few.push(await timeToUse(few.page))
    times.many.push(await timeToUse(many.page))
  }
  const [fewTime, manyTime] = [median(times.few), median(times.many)]
  console.log(
    `${'open the dashboard'.padEnd(34)}${(manyTime / fewTime).toFixed(2)} (aim 1.3)   ` +
      `${manyTime.toFixed(0)} ms against ${fewTime.toFixed(0)} ms`,
  )
  await browser.close()
  await Promise.all([few, many].map(({ server }) => server.close()))
}
