/** How soon the storage shows its first rows, with 500 containers and with 10. */
import { type Page } from '@playwright/test'

import { newContainer } from '#/services/milk/containerRules'

import { type Store } from '../../dev/server/store'
import { type Bench, timeStart } from '../bench'
import { inTurns, printRatio } from '../figures'

const containers = (count: number) => (store: Store) => {
  for (let number = 1; number <= count; number++) {
    const container = newContainer({
      id: crypto.randomUUID(),
      label: { containerType: 2, location: 2, number: String(number), tray: '1' },
      amount: 120,
      unit: 'ml',
      trackAt: Date.now() - number * 3_600_000,
    })
    store.put('milkContainers', { ...container, memberId: 'nora', familyId: 'nora' })
  }
}

const openStorage = (phone: Page) => async () => {
  const { rows } = await timeStart(phone, {
    start: { shows: 'MY BABY' },
    hub: { after: 1500, press: 'tracking_button', shows: 'Storage' },
    rows: { after: 1000, press: 'Storage', shows: 'Bag 1' },
  })
  return rows
}

export async function measure({ phoneWith }: Bench): Promise<void> {
  const [few, many] = await inTurns(
    openStorage(await phoneWith(containers(10))),
    openStorage(await phoneWith(containers(500))),
  )
  printRatio('first rows of the stored milk', 1.3, many, few)
}
