/** Measures what starting the app costs, from opening the page to the first screen that can be used. */
import { chromium } from '@playwright/test'

import { startServer } from '../dev/server/server'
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
  const page = await browser.newPage({ baseURL: server.address })
  const costs = steps.map((): number[] => [])
  const totals: number[] = []
  for (let round = 0; round <= rounds; round++) {
    await page.goto('/')
    const button = page.getByRole('button', { name: 'CONTINUE' })
    await button.waitFor()
    const ends = await button.evaluate(() => {
      const end = (type: string, name?: string) => {
        const found = performance
          .getEntriesByType(type)
          .find((entry) => !name || entry.name === name)
        return found ? found.startTime + found.duration : NaN
      }
      const bundle = performance
        .getEntriesByType('resource')
        .find(({ name }) => /index-.*js/.test(name))
      const loaded = bundle ? bundle.startTime + bundle.duration : NaN
      const marks = ['modulesRun', 'textsReady', 'stateRestored'].map((name) => end('mark', name))
      return [loaded, ...marks, performance.now()]
    })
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
