/**
 * Simulated families on the command line. `--seeds 500` tries so many, from `--from` on, and says what
 * went wrong in which of them; `--seed 17` tells the story of that one, step by step. Each family meets
 * both tempers of the server, or the one named by `--temper`.
 */
import { fork } from 'node:child_process'
import { once } from 'node:events'
import { availableParallelism } from 'node:os'
import { parseArgs } from 'node:util'

import { temperNames } from '../server/temper'

import { bundleApp } from './bundle'
import { type Verdict } from './judge/agreement'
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

const outcomeOf = (problems: number, losses: number) =>
  [
    problems > 0 ? `${problems} faults` : 'all agree',
    losses > 0 ? `${losses} changes are lost.` : 'no change is lost.',
  ].join(', ')

async function tell(seed: number) {
  const log = (line: string) => console.log(line)
  for (const temper of tempers) {
    const { problems, losses } = await simulate(await bundleApp(), { seed, steps, temper, log })
    for (const text of [...problems, ...losses]) console.log(text)
    console.log(`With the ${temper} server: ${outcomeOf(problems.length, losses.length)}`)
    if (problems.length + losses.length > 0) process.exitCode = 1
  }
}

/** What one process tells the command of one family. */
interface Report extends Verdict {
  family: string
}

/** No family takes that long, even on a busy machine. */
const patience = 15 * 60_000

async function tryShare(every: number) {
  // Nobody reads on once the command itself has ended.
  process.once('disconnect', () => process.exit(1))
  const report = (family: string, verdict: Verdict) =>
    new Promise((sent) => process.send?.({ ...verdict, family } satisfies Report, sent))
  const code = await bundleApp()
  for (let seed = from; seed < end; seed += every) {
    for (const temper of tempers) {
      const family = `--seed ${seed} --steps ${steps} --temper ${temper}`
      const clock = setTimeout(async () => {
        await report(family, { problems: ['It never ends, and later families wait'], losses: [] })
        process.exit(1)
      }, patience)
      await report(family, await simulate(code, { seed, steps, temper }))
      clearTimeout(clock)
    }
  }
  // Whatever the simulated phones have left open must not keep the command waiting.
  process.exit()
}

/** One line for each kind, with the first of its cases. Texts of a kind differ in names and times. */
function summarise(reports: readonly Report[], kind: 'problems' | 'losses') {
  const byKind = new Map<string, { count: number; first: string }>()
  for (const report of reports) {
    for (const text of report[kind]) {
      const name = text.replace(/[\da-f-]{36}|"[^"]*"|\d+/g, '…').slice(0, 60)
      const { count, first } = byKind.get(name) ?? { count: 0, first: `${report.family}: ${text}` }
      byKind.set(name, { count: count + 1, first })
    }
  }
  for (const { count, first } of byKind.values())
    console.log(`${count} like ${first.slice(0, 600)}`)
}

async function tryAll() {
  const processes = Math.min(Number(values.processes), end - from)
  const reports: Report[] = []
  const codes = await Promise.all(
    Array.from({ length: processes }, async (_, share) => {
      const seeds = [`--from=${from + share}`, `--seeds=${end - from - share}`]
      const args = [...seeds, `--every=${processes}`, `--steps=${steps}`]
      if (values.temper) args.push(`--temper=${values.temper}`)
      const child = fork(__filename, args)
      child.on('message', (report: Report) => reports.push(report))
      const [code] = await once(child, 'exit')
      return code
    }),
  )
  summarise(reports, 'problems')
  summarise(reports, 'losses')
  const count = (kind: 'problems' | 'losses') =>
    reports.reduce((sum, report) => sum + report[kind].length, 0)
  // A process that broke has reported nothing of its families.
  const unknown = (end - from) * tempers.length - reports.length
  const outcome = unknown
    ? `${unknown} runs did not end.`
    : outcomeOf(count('problems'), count('losses'))
  console.log(`${end - from} families: ${outcome}`)
  const isWell = codes.every((code) => code === 0) && count('problems') + count('losses') === 0
  if (!isWell || unknown) process.exitCode = 1
}

if (values.seed) void tell(Number(values.seed))
else if (values.every) void tryShare(Number(values.every))
else void tryAll()
