/** Measures what starting the app costs, from opening the page to the first screen that can be used. */
import { chromium } from '@playwright/test'

import { startServer } from '../dev/server/server'
import { newPhone } from '../e2e/app'
import { findBrowser } from '../e2e/browser'

const rounds = 15

const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1] ?? NaN

/** The steps in their order, each with the moment at which it was over, in milliseconds since the page opened. */
const steps = [
  'load the bundle',
  'run its modules and draw the splash',
  'language and typeface',
  'saved state and configuration',
  'draw the first screen',
] as const

export async function measureStartup(): Promise<void> {
  const server = await startServer({ appFolder: process.env.APP_FOLDER ?? 'dist/web' })
  const browser = await chromium.launch({ executablePath: findBrowser() })
  const page = await newPhone(browser, server.address)
  const costs = steps.map((): number[] => [])
  const totals: number[] = []
  for (let round = 0; round <= rounds; round++) {
    await page.goto('/')
    const button = page.getByRole('button', { name: 'CONTINUE' })
    await button.waitFor()
    const entries = await button.evaluate(() => ({
      marks: performance.getEntriesByType('mark').map(({ name, startTime }) => [name, startTime]),
      files: performance
        .getEntriesByType('resource')
        .map(({ name, startTime, duration }) => [name, startTime + duration]),
      now: performance.now(),
    }))
    const end = (among: (string | number)[][], name: RegExp) =>
      Number(among.find(([found]) => name.test(String(found)))?.[1])
    const ends = [
      end(entries.files, /index-.*js/),
      end(entries.marks, /modulesRun/),
      end(entries.marks, /textsReady/),
      end(entries.marks, /stateRestored/),
      entries.now,
    ]
    // The first round fills the browser's caches.
    if (round === 0) continue
    ends.forEach((end, step) => costs[step]?.push(end - (ends[step - 1] ?? 0)))
    totals.push(ends.at(-1) ?? NaN)
  }
  await browser.close()
  await server.close()

  const total = median(totals)
  console.log(`start the app: ${total.toFixed(0)} ms to the first usable screen; most of it:`)
  const parts = steps.map((name, step) => ({ name, time: median(costs[step] ?? []) }))
  for (const { name, time } of parts.sort((a, b) => b.time - a.time).slice(0, 3)) {
    console.log(`  ${name.padEnd(40)}${time.toFixed(0)} ms, ${((100 * time) / total).toFixed(0)} %`)
  }
}
