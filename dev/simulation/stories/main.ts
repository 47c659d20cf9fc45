/**
 * Tells the stories to both tempers of the server, and says how they end. `main.ts thaw` tells those
 * with that word in their name, and `--log` every request of them.
 */
import { parseArgs } from 'node:util'

import { temperNames } from '../../server/temper'
import { bundleApp } from '../bundle'

import { stories } from '.'
import { Stage } from './stage'

const { values, positionals } = parseArgs({
  options: { log: { type: 'boolean' } },
  allowPositionals: true,
})

async function main(): Promise<boolean> {
  const code = await bundleApp()
  let [told, failed] = [0, 0]
  for (const [name, tell] of Object.entries(stories)) {
    if (!positionals.every((word) => name.includes(word))) continue
    for (const temper of temperNames) {
      const stage = await Stage.open(code, temper, values.log ? console.log : undefined)
      await tell(stage).catch((error: unknown) => stage.problems.push(String(error)))
      await stage.end()
      told += 1
      if (stage.problems.length === 0) continue
      failed += 1
      console.log(`${name} (${temper})\n  ${stage.problems.join('\n  ')}`)
    }
  }
  console.log(`${told} stories: ${failed ? `${failed} end badly.` : 'all end well.'}`)
  return failed === 0
}

// Whatever the simulated phones have left open must not keep the command waiting.
void main().then((isWell) => process.exit(isWell ? 0 : 1))
