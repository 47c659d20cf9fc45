import { links } from '#/platform/links'
import { isIos } from '#/platform/os'

// Written out in full because the bundler replaces exactly these expressions.
const appStorePage =
  process.env.EXPO_PUBLIC_APP_STORE_URL ?? 'https://apps.apple.com/search?term=Ridare%20Dizivi'
const playStorePage =
  process.env.EXPO_PUBLIC_PLAY_STORE_URL ??
  'https://play.google.com/store/search?q=Ridare%20Dizivi&c=apps'

/** Opens the app's own page in the store of the phone's system. */
export async function gotoStorePage(): Promise<void> {
  const address = isIos ? appStorePage : playStorePage
  try {
    if (await links.canOpen(address)) await links.open(address)
  } catch (error) {
    console.warn('The store page does not open', error)
  }
}
