/** How soon the dashboard shows the latest entries and answers a press, with 20,000 entries and with 20. */
import { type Page } from '@playwright/test'

import { type Bench, entries, timeStart } from '../bench'
import { inTurns, printRatio } from '../figures'

const openChoice = { press: 'SWITCH', shows: 'Theo' }

const startAndPress = (phone: Page) => () =>
  timeStart(phone, {
    start: { shows: '1 hour ago' },
    firstPress: openChoice,
    close: { after: 600, press: 'CANCEL', hides: 'Theo' },
    laterPress: { after: 1000, ...openChoice },
  })

export async function measure({ phoneWith }: Bench): Promise<void> {
  const [few, many] = await inTurns(
    startAndPress(await phoneWith(entries(20))),
    startAndPress(await phoneWith(entries(20_000))),
  )
  const timesToUse = (runs: typeof few) => runs.map(({ start, firstPress }) => start + firstPress)
  printRatio('open the dashboard', 1.3, timesToUse(many), timesToUse(few))
  for (const [count, runs] of Object.entries({ '20': few, '20,000': many })) {
    const first = runs.map(({ firstPress }) => firstPress)
    const later = runs.map(({ laterPress }) => laterPress)
    printRatio(`first press, ${count} entries`, 2, first, later)
  }
}
