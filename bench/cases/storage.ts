/**
 * The local database, in a process of its own: the bench's `tsconfig.json` puts the stand-in for unit
 * tests, the same engine in memory, in the place of the phone's.
 */
import { execFileSync } from 'node:child_process'

export function measure(): void {
  execFileSync('npx', ['tsx', '--tsconfig', 'bench/tsconfig.json', 'bench/storage.ts'], {
    stdio: 'inherit',
  })
}
