/** `npm run bench`: how fast the app is, as ratios taken in one run. */
import { execFileSync } from 'node:child_process'

import { measureDashboard } from './dashboard'
import { measureStartup } from './startup'

async function run() {
  if (!process.env.APP_FOLDER) execFileSync('npm', ['run', 'build:web'], { stdio: 'ignore' })
  execFileSync('npx', ['tsx', 'bench/storage.ts'], { stdio: 'inherit' })
  await measureStartup()
  await measureDashboard()
}

void run()
