/**
 * Breaks the link and kills the app at each step of one story, a run for each. `--every 40` takes only
 * every fortieth of the runs, from `--from` on; `--again 12` adds a second break so many steps after the
 * first. A run that goes wrong is printed as the `--run` that tells it step by step.
 */
import { parseArgs } from 'node:util'

import { bundleApp } from '../../simulation/bundle'
import { isModelKey } from '../models'
import { mishaps } from './Room'
import { type Run, simulate } from './simulate'

const { values } = parseArgs({
  options: {
    models: { type: 'string', default: 'Verdane,CalyraPliva,OrrinTavlo' },
    every: { type: 'string', default: '1' },
    from: { type: 'string', default: '0' },
    again: { type: 'string' },
    run: { type: 'string' },
  },
})

/** Back within the session, after its end, and in the middle of the next one. */
const lengths = [3, 17, 38]

function runsOf(model: Run['model'], steps: number): Run[] {
  const runs = Array.from({ length: steps }, (_, step) =>
    mishaps.flatMap((mishap) =>
      lengths.map((seconds): Run => {
        const places = values.again ? [step, step + Number(values.again)] : [step]
        const breaks = places.map((place) => ({ step: place, mishap, seconds }))
        return { model, temper: step % 2 ? 'helpful' : 'bare', breaks }
      }),
    ),
  )
  return runs.flat().filter((_, place) => place % Number(values.every) === Number(values.from))
}

async function main(): Promise<boolean> {
  const code = await bundleApp()
  let [count, failures] = [0, 0]

  async function attempt(run: Run, log?: (line: string) => void) {
    const { steps, problems } = await simulate(code, run, log)
    count += 1
    if (problems.length > 0) {
      failures += 1
      console.log(`--run '${JSON.stringify(run)}'\n  ${problems.slice(0, 4).join('\n  ')}`)
    }
    return steps
  }

  if (values.run) await attempt(JSON.parse(values.run), console.log)
  for (const model of values.run ? [] : values.models.split(',')) {
    if (!isModelKey(model)) throw new Error(`There is no simulated ${model}`)
    const steps = await attempt({ model, temper: 'bare', breaks: [] })
    for (const run of runsOf(model, steps)) await attempt(run)
  }
  console.log(
    `${count} runs: ${failures ? `${failures} went wrong.` : 'every session arrived once.'}`,
  )
  return failures === 0
}

// Whatever the simulated phones have left open must not keep the command waiting.
void main().then((isWell) => process.exit(isWell ? 0 : 1))
