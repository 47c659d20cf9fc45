/** One system's journey, in a process of its own: `tsx dev/phones/journey/main.ts ios` repeats it. */
import initSqlJs from 'sql.js'

import { startServer } from '../../server/server'
import { systems } from '../Bundle'
import { Phone } from '../Phone'
import { steps } from './steps'

async function main() {
  const os = systems.find((system) => system === process.argv[2])
  if (!os) throw new Error(`Name a system: ${systems.join(' or ')}.`)
  const server = await startServer({ sampleDays: 14 })
  const phone = new Phone(os, server, await initSqlJs())
  // Errors that no step awaits become faults as well, and are reported under the title of the step
  // that is running then.
  process.on('unhandledRejection', (error) => phone.fault(error))
  process.on('uncaughtException', (error) => phone.fault(error))

  for (const { title, run, isNeeded } of steps) {
    // `send` exists only where a parent has started this process with a channel for messages.
    process.send?.(title)
    let isDone = true
    try {
      await run(phone)
      // Work that is already due gets to run here, so that its faults still count for this step.
      await phone.pass(0)
    } catch (error) {
      isDone = false
      phone.fault(error)
    }
    for (const fault of phone.takeFaults()) {
      console.error(`${os}, ${title}: ${fault}\n`)
      process.exitCode = 1
    }
    // Faults alone don't end the journey: a needed step has to have thrown.
    if (!isDone && isNeeded) break
  }
  await server.close()
  if (!process.exitCode) console.log(`The ${os} bundle has passed its ${steps.length} steps.`)
}

main().catch((error: unknown) => {
  console.error(error)
  process.exit(1)
})
