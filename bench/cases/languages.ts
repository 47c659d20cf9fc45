/** The start in Russian against one in English: only the current table and the English one are read. */
import { type Page } from '@playwright/test'

import { entryOf, tableOf } from '../../App/i18n/tables'
import { type Bench, timeStart } from '../bench'
import { inTurns, printRatio } from '../figures'

const startIn = (language: string, phone: Page) => async () => {
  const shows = String(entryOf(tableOf(language), 'startup.continue'))
  return (await timeStart(phone, { start: { shows } })).start
}

export async function measure({ phoneIn }: Bench): Promise<void> {
  const [russian, english] = await inTurns(
    startIn('ru', await phoneIn('ru-RU')),
    startIn('en', await phoneIn('en-GB')),
  )
  printRatio('start in Russian', 1.1, russian, english)
}
