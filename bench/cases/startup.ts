/** The start up to the first screen, signed out and signed in, against an empty app that is built the same way. */
import { execFileSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { resolve } from 'node:path'

import { type Page } from '@playwright/test'

import { type Milestone } from '../../App/shell/root/milestones'
import { type Bench, entries, timeStart } from '../bench'
import { inTurns, median, printRatio } from '../figures'

const emptyApp = 'dist/empty'

function buildEmptyApp(): void {
  execFileSync('npx', ['expo', 'export', '-p', 'web', '--output-dir', emptyApp], {
    env: { ...process.env, EXPO_OVERRIDE_METRO_CONFIG: resolve('bench/emptyApp/metro.config.js') },
    stdio: 'ignore',
  })
}

const milestones: Record<Milestone, string> = {
  modulesRun: 'bundle run',
  prepared: 'language, typeface and data ready',
  stateRestored: 'first screen mounted',
}

const startUntil = (phone: Page, shows: string) => async () => {
  const { start } = await timeStart(phone, { start: { shows } })
  const marks = await phone.evaluate(() =>
    Object.fromEntries(performance.getEntriesByType('mark').map((at) => [at.name, at.startTime])),
  )
  return { start, marks }
}

type Start = ReturnType<typeof startUntil>

async function compare(name: string, aim: number, start: Start, emptyStart: Start): Promise<void> {
  const [own, empty] = await inTurns(start, emptyStart)
  const times = (runs: typeof own) => runs.map(({ start }) => start)
  printRatio(name, aim, times(own), times(empty))
  for (const [mark, milestone] of Object.entries(milestones)) {
    const moment = median(own.map(({ marks }) => marks[mark] ?? NaN))
    console.log(`  ${milestone.padEnd(38)}after ${moment.toFixed(0)} ms`)
  }
}

export async function measure({ newPhone, phoneWith }: Bench): Promise<void> {
  if (!process.env.APP_FOLDER || !existsSync(emptyApp)) buildEmptyApp()
  const empty = startUntil(await newPhone(emptyApp), 'Nothing here')
  await compare('start on a new phone', 3, startUntil(await newPhone(), 'CONTINUE'), empty)
  for (const count of [20, 20_000]) {
    const phone = await phoneWith(entries(count))
    await compare(`start with ${count} entries`, 2.5, startUntil(phone, '1 hour ago'), empty)
  }
}
