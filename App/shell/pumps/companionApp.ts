import { links } from '#/platform/links'
import { isIos } from '#/platform/os'

const companionApp = 'zoruvuvezivorareza://rod'

// Written out in full because the bundler replaces exactly these expressions.
const appStorePage =
  process.env.EXPO_PUBLIC_GLIMRA_APP_STORE_URL ?? 'https://apps.apple.com/search?term=Glimra'
const playStorePage =
  process.env.EXPO_PUBLIC_GLIMRA_PLAY_STORE_URL ??
  'https://play.google.com/store/search?q=Glimra&c=apps'

/** The address of the Glimra pump's own app, or of its page in the store when it isn't installed. */
export async function glimraDeepLink(): Promise<string> {
  const isInstalled = await links.canOpen(companionApp).catch(() => false)
  if (isInstalled) return companionApp
  return isIos ? appStorePage : playStorePage
}

export async function openGlimraApp(): Promise<void> {
  await links.open(await glimraDeepLink()).catch(() => undefined)
}
