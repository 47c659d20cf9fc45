/** How soon the dashboard shows the latest entries and answers a press, with 20,000 entries and with 20. */
import { type Page } from '@playwright/test'

import { type Bench, entries, timeStart } from '../bench'
import { inTurns, printRatio } from '../figures'

const openChoice = { press: 'SWITCH', shows: 'Theo' }

const start = { shows: '1 hour ago' }

const pressAtOnce = (phone: Page) => () => timeStart(phone, { start, press: openChoice })

const pressTwice = (phone: Page) => () =>
  timeStart(phone, {
    start,
    // No hand is quicker, and in the moment of the drawing the start itself is still at work.
    first: { after: 1500, ...openChoice },
    close: { after: 600, press: 'CANCEL', hides: 'Theo' },
    later: { after: 1000, ...openChoice },
  })

export async function measure({ phoneWith }: Bench): Promise<void> {
  const phones = [await phoneWith(entries(20)), await phoneWith(entries(20_000))] as const
  const [few, many] = await inTurns(pressAtOnce(phones[0]), pressAtOnce(phones[1]))
  const timesToUse = (runs: typeof few) => runs.map((run) => run.start + run.press)
  printRatio('open the dashboard', 1.3, timesToUse(many), timesToUse(few))

  const [ofFew, ofMany] = await inTurns(pressTwice(phones[0]), pressTwice(phones[1]))
  for (const [count, runs] of Object.entries({ '20': ofFew, '20,000': ofMany })) {
    const first = runs.map((run) => run.first)
    const later = runs.map((run) => run.later)
    printRatio(`first press, ${count} entries`, 2, first, later)
  }
}
