import { type Entries, setLocale, storeChosenLanguage, turnLayoutToLanguage } from '#/i18n'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { getStoredText } from '#/shell/storedValues'

export type Language = Entries['CountriesList']['countriesListData'][number]

/** Milliseconds for the confirmation to close before the app restarts. */
const closingTime = 200

/** Switches the app to a language once the choice is stored. It rejects, and changes nothing, if it isn't. */
export async function chooseLanguage(language: Language, mayRestart: boolean): Promise<void> {
  const key = GlobalConstants.SELECTED_LANGUAGE
  const nameBefore = await getStoredText(key)
  await keyValueStore.setItem(key, language.countryName)
  await storeChosenLanguage(language.countryCode).catch(async (error: unknown) => {
    await keyValueStore.setItem(key, nameBefore ?? '')
    throw error
  })
  setLocale(language.countryCode)
  if (!mayRestart) return
  await new Promise((resolve) => setTimeout(resolve, closingTime))
  await turnLayoutToLanguage()
}
