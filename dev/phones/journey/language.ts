/*
 * Switches the app to Arabic and back to English while a long write is underway, and waits for the
 * restart that each switch brings. A nappy entered afterwards has to be saved, so the storage must
 * still work after both restarts.
 */
import type * as Languages from '#/settings/language/chooseLanguage'
import type * as Writes from '#/storage/writes'

import { type Phone } from '../Phone'
import { goHome, open } from './routes'

const arabic = { countryName: 'Arabic', countryCode: 'ar' }
const english = { countryName: 'English', countryCode: 'en' }

/** The layout turns with a restart, which falls into a long write, as that of the first download. */
export async function turnLayout(phone: Phone): Promise<void> {
  for (const language of [arabic, english]) {
    const { app } = phone
    const { write } = phone.load<typeof Writes>('App/storage/writes.ts')
    const { chooseLanguage } = phone.load<typeof Languages>(
      'App/settings/language/chooseLanguage.ts',
    )
    // The statement leaves the remarks as they are; a thousand copies of it make the write long.
    const change = { sql: 'UPDATE "Tracking" SET remark = remark', params: [] }
    void write([], phone.copy(Array(1000).fill(change)))
    void chooseLanguage(phone.copy(language), true)
    await phone.until('the restart', () => phone.app !== app)
    await phone.see('Ida')
  }
  await goHome(phone)
  open(phone, 'NappyTrackingScreen')
  await phone.press('Pee')
  await phone.press('SAVE')
  await phone.see('Your tracking has been successfully saved')
}
