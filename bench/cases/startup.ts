/** The start up to the first screen, against an empty app that is built the same way. */
import { execFileSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { resolve } from 'node:path'

import { type Page } from '@playwright/test'

import { type Milestone } from '../../App/shell/root/milestones'
import { type Bench, timeStart } from '../bench'
import { inTurns, median, printRatio } from '../figures'

const emptyApp = 'dist/empty'

function buildEmptyApp(): void {
  execFileSync('npx', ['expo', 'export', '-p', 'web', '--output-dir', emptyApp], {
    env: { ...process.env, EXPO_OVERRIDE_METRO_CONFIG: resolve('bench/emptyApp/metro.config.js') },
    stdio: 'ignore',
  })
}

const milestones: Record<Milestone, string> = {
  modulesRun: 'bundle run and splash drawn',
  textsReady: 'language and typeface ready',
  stateRestored: 'first screen mounted',
}

const startUntil = (phone: Page, shows: string) => async () => {
  const { start } = await timeStart(phone, { start: { shows } })
  const marks = await phone.evaluate(() =>
    Object.fromEntries(performance.getEntriesByType('mark').map((at) => [at.name, at.startTime])),
  )
  return { start, marks }
}

export async function measure({ newPhone }: Bench): Promise<void> {
  if (!process.env.APP_FOLDER || !existsSync(emptyApp)) buildEmptyApp()
  const [own, empty] = await inTurns(
    startUntil(await newPhone(), 'CONTINUE'),
    startUntil(await newPhone(emptyApp), 'Nothing here'),
  )
  const starts = (runs: typeof own) => runs.map(({ start }) => start)
  printRatio('start the app', 3, starts(own), starts(empty))
  for (const [mark, name] of Object.entries(milestones)) {
    const moment = median(own.map(({ marks }) => marks[mark] ?? NaN))
    console.log(`  ${name.padEnd(32)}after ${moment.toFixed(0)} ms`)
  }
}
