/**
 * Measures the local database in Node.js. The settings beside this file put the stand-in for unit
 * tests, the same engine in memory, in the place of the phone's.
 */
import { spawnSync } from 'node:child_process'
import { join } from 'node:path'

const { status } = spawnSync(
  'npx',
  ['tsx', '--tsconfig', join(__dirname, 'tsconfig.json'), join(__dirname, 'storageCases.ts')],
  { stdio: 'inherit' },
)
process.exitCode = status ?? 1
