/**
 * `npm run test:unit`: all unit tests, in shares that run side by side, each in a Jest of its own.
 *
 * Jest's own workers get half a second to end. A virtual machine can need longer just to free their
 * memory, and Jest then warns of a leak whether there is one or not. Without workers it tells the
 * two apart. For a few tests, `npx jest PATH` is quicker.
 */
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { availableParallelism } from 'node:os'

const sideBySide = Math.max(1, availableParallelism() - 1)
/** Several for each core, so that none is left alone with a slow one at the end. */
const shares = 2 * sideBySide

/** Jest's words when the tests are over and something of theirs still runs. */
const leak = 'Jest did not exit'

async function passes(share: number): Promise<boolean> {
  const options = ['--runInBand', `--shard=${share}/${shares}`, '--openHandlesTimeout=10000']
  const jest = spawn(process.execPath, [require.resolve('jest/bin/jest'), ...options])
  let report = ''
  const add = (text: string) => {
    report += text
    if (report.includes(leak)) jest.kill()
  }
  jest.stdout.setEncoding('utf8').on('data', add)
  jest.stderr.setEncoding('utf8').on('data', add)
  const [exitCode] = await once(jest, 'close')
  console.log(`Share ${share} of ${shares}\n${report}`)
  return exitCode === 0
}

async function main(): Promise<void> {
  const waiting = Array.from({ length: shares }, (_, place) => place + 1)
  const failed: number[] = []
  const work = async () => {
    for (let share = waiting.shift(); share !== undefined; share = waiting.shift()) {
      if (!(await passes(share))) failed.push(share)
    }
  }
  await Promise.all(Array.from({ length: sideBySide }, work))
  if (failed.length === 0) return
  console.error(`Unit tests failed: see share ${failed.join(', ')} above.`)
  process.exitCode = 1
}

void main()
