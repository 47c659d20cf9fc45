/**
 * Simulated families on the command line. `--seeds 500` tries so many, from `--from` on, and says in
 * which of them something went wrong; `--seed 17` tells the story of that one, step by step.
 * Each family meets both tempers of the server, or the one named by `--temper`.
 */
import { fork } from 'node:child_process'
import { once } from 'node:events'
import { availableParallelism } from 'node:os'
import { parseArgs } from 'node:util'

import { temperNames } from '../server/temper'

import { bundleApp } from './bundle'
import { simulate } from './simulate'

const { values } = parseArgs({
  options: {
    seed: { type: 'string' },
    seeds: { type: 'string', default: '100' },
    from: { type: 'string', default: '1' },
    steps: { type: 'string', default: '300' },
    temper: { type: 'string' },
    processes: { type: 'string', default: String(Math.ceil(availableParallelism() / 2)) },
    /** The share of one process: every so many seeds. */
    every: { type: 'string' },
  },
})
const steps = Number(values.steps)
const from = Number(values.from)
const end = from + Number(values.seeds)
const tempers = temperNames.filter((name) => name === (values.temper ?? name))
if (tempers.length === 0) throw new Error(`The temper is one of: ${temperNames.join(', ')}`)

async function tell(seed: number) {
  const log = (line: string) => console.log(line)
  for (const temper of tempers) {
    const problems = await simulate(await bundleApp(), { seed, steps, temper, log })
    console.log(problems.join('\n') || `All agree with the ${temper} server.`)
    if (problems.length > 0) process.exitCode = 1
  }
}

async function tryShare(every: number) {
  // Nobody reads on once the command itself has ended.
  process.once('disconnect', () => process.exit(1))
  const code = await bundleApp()
  for (let seed = from; seed < end; seed += every) {
    for (const temper of tempers) {
      const problems = await simulate(code, { seed, steps, temper })
      if (problems.length === 0) continue
      const first = problems.slice(0, 3).join('\n  ')
      console.log(
        `--seed ${seed} --steps ${steps} --temper ${temper}: ${problems.length} problems:\n  ${first}`,
      )
      process.exitCode = 1
    }
  }
  // Whatever the simulated phones have left open must not keep the command waiting.
  process.exit()
}

async function tryAll() {
  const processes = Math.min(Number(values.processes), end - from)
  const codes = await Promise.all(
    Array.from({ length: processes }, async (_, share) => {
      const seeds = [`--from=${from + share}`, `--seeds=${end - from - share}`]
      const args = [...seeds, `--every=${processes}`, `--steps=${steps}`]
      if (values.temper) args.push(`--temper=${values.temper}`)
      const [code] = await once(fork(__filename, args), 'exit')
      return code
    }),
  )
  const isWell = codes.every((code) => code === 0)
  console.log(`${end - from} families: ${isWell ? 'all agree.' : 'see above.'}`)
  if (!isWell) process.exitCode = 1
}

if (values.seed) void tell(Number(values.seed))
else if (values.every) void tryShare(Number(values.every))
else void tryAll()
