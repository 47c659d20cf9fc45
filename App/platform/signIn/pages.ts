/** The provider's pages in the phone's browser, and the way back from them. */
import { clearInitialURL, getLinkingURL } from 'expo-linking'
import { openAuthSessionAsync, openBrowserAsync } from 'expo-web-browser'

import { credentials } from '#/platform/credentials'
import { incomingLinks } from '#/platform/incomingLinks'
import { isAndroid } from '#/platform/os'

import { type Pages, type Visit } from './types'

const visitKey = 'sign_in_visit'

const answers = (link: string, { state }: Visit) => link.includes(`state=${state}`)

/**
 * Android shows the pages as another app, and says nothing of them but the link that leads back. She
 * may come back by the app's icon, for instance after reading a mailed code, and finish later.
 */
async function visitOnAndroid(address: string, visit: Visit, signal: AbortSignal) {
  // The system may end the app meanwhile. Without the note she would only have to begin anew.
  await credentials.set(visitKey, JSON.stringify(visit)).catch(() => undefined)
  if (signal.aborted) return undefined
  let stopListening = () => {}
  try {
    return await new Promise<string | undefined>((resolve, reject) => {
      stopListening = incomingLinks.onLink((link) => answers(link, visit) && resolve(link))
      signal.addEventListener('abort', () => resolve(undefined))
      openBrowserAsync(address).catch(reject)
    })
  } finally {
    stopListening()
    await credentials.remove(visitKey).catch(() => undefined)
  }
}

/** iOS shows them in a sheet, which can't be left without ending the visit. */
async function visitOnIos(address: string, returnAddress: string) {
  // The browser writes a scheme in small letters, and the sheet looks for exactly the given one.
  const scheme = returnAddress.replace(/^[^:]+/, (name) => name.toLowerCase())
  const ending = await openAuthSessionAsync(address, scheme)
  return ending.type === 'success' ? ending.url : undefined
}

async function findReturn() {
  const link = getLinkingURL()
  const kept = isAndroid && link ? await credentials.get(visitKey) : null
  if (!link || !kept) return undefined
  const visit: Visit = JSON.parse(kept)
  return answers(link, visit) ? { ...visit, link } : undefined
}

export const pages: Pages = {
  returnAddress: (onPhones) => onPhones,

  visit: (address, returnAddress, visit, signal) =>
    isAndroid ? visitOnAndroid(address, visit, signal) : visitOnIos(address, returnAddress),

  hasReturned: async () => (await findReturn()) !== undefined,

  async takeReturn() {
    const found = await findReturn()
    if (found) {
      clearInitialURL()
      await credentials.remove(visitKey)
    }
    return found
  },
}
