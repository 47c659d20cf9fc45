/** How soon the list and the week's pumping chart show, with 20,000 entries and with 200 that fill that week alike. */
import { type Page } from '@playwright/test'

import { type Bench, entries, timeStart } from '../bench'
import { inTurns, printRatio } from '../figures'

/** The fifth row, which the dashboard's latest entries don't show, is the only one of 77 ml. */
const sessions = (count: number) =>
  entries(count, (number) => ({
    trackingType: 2,
    amountTotal: number === 4 ? 77 : 100,
    amountTotalUnit: 'ml',
    amountLeft: 50,
    amountLeftUnit: 'ml',
    durationTotal: 900,
  }))

async function openStatistics(phone: Page) {
  await phone.evaluate(() => localStorage.setItem('kv:fancy_popup_shown', 'true'))
  // Otherwise the figures hold the start's download, for which the server sorts all its entries.
  await phone.route(/\/rest\/.*tracking/i, (route) => route.fulfill({ json: { items: [] } }))
  return () =>
    timeStart(phone, {
      start: { shows: '1 hour ago' },
      list: { after: 2000, press: 'STATS', shows: '77 ml' },
      dashboard: { after: 500, press: 'Dashboard', shows: 'Avg. Vol.' },
      sleep: { after: 500, press: 'Sleep Trackings', shows: '1 day', hides: 'Avg. Vol.' },
      week: { after: 500, press: 'Past 7 days', shows: 'Week' },
      // The card is drawn together with its chart.
      chart: { after: 500, press: 'Pumping Trackings', shows: 'Avg. Vol.' },
    })
}

export async function measure({ phoneWith }: Bench): Promise<void> {
  const [few, many] = await inTurns(
    await openStatistics(await phoneWith(sessions(200))),
    await openStatistics(await phoneWith(sessions(20_000))),
  )
  for (const [step, name] of [
    ['list', "the list's first rows"],
    ['chart', 'the seven-day pumping chart'],
  ] as const) {
    const timesOf = (runs: typeof few) => runs.map((run) => run[step])
    printRatio(name, 1.3, timesOf(many), timesOf(few))
  }
}
