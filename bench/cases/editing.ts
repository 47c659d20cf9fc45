/** How long it takes to open an entry from the dashboard and to save it, with 20,000 entries and with 20. */
import { type Page } from '@playwright/test'

import { type Bench, entries, timeStart } from '../bench'
import { inTurns, printRatio } from '../figures'

async function editNappy(phone: Page) {
  // Otherwise the figures hold the start's download, for which the server sorts all its entries.
  await phone.route(/\/rest\/.*tracking/i, (route) =>
    route.request().method() === 'GET' ? route.fulfill({ json: { items: [] } }) : route.continue(),
  )
  return () =>
    timeStart(phone, {
      start: { shows: '1 hour ago' },
      // The start's own requests last for seconds. A press among them would be timed with their work.
      loading: { shows: '%' },
      loaded: { hides: '%' },
      open: { after: 1000, press: '1 hour ago', shows: 'DELETE' },
      save: { after: 1000, press: 'SAVE', hides: 'DELETE' },
    })
}

export async function measure({ phoneWith }: Bench): Promise<void> {
  const [few, many] = await inTurns(
    await editNappy(await phoneWith(entries(20))),
    await editNappy(await phoneWith(entries(20_000))),
  )
  for (const [step, name] of [
    ['open', 'opening an entry'],
    ['save', 'saving a corrected entry'],
  ] as const) {
    const timesOf = (runs: typeof few) => runs.map((run) => run[step])
    printRatio(name, 1.3, timesOf(many), timesOf(few))
  }
}
