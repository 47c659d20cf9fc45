/**
 * `npm run bench [-- CASE ...]`: how fast the app is, as ratios taken in one run. A case is a file in
 * `cases/` that exports `measure`. With APP_FOLDER set, that build is measured and none is made.
 */
import { execFileSync } from 'node:child_process'
import { readdirSync } from 'node:fs'
import { join, parse } from 'node:path'

import { chromium } from '@playwright/test'

import { findBrowser } from '../e2e/browser'

import { type Bench, createBench } from './bench'

async function run(asked: string[]) {
  const all = readdirSync(join(__dirname, 'cases')).map((file) => parse(file).name)
  if (!process.env.APP_FOLDER) execFileSync('npm', ['run', 'build:web'], { stdio: 'ignore' })
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: ['--disable-gpu'],
  })
  for (const name of asked.length > 0 ? asked : all) {
    const { measure }: { measure: (bench: Bench) => unknown } = await import(`./cases/${name}.ts`)
    const bench = createBench(browser, process.env.APP_FOLDER ?? 'dist/web')
    await measure(bench)
    await bench.close()
  }
  await browser.close()
}

void run(process.argv.slice(2))
