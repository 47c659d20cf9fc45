/** The provider's pages in the phone's browser, and the way back from them. */
import { AppState } from 'react-native'
import { clearInitialURL, getLinkingURL } from 'expo-linking'
import { openAuthSessionAsync, openBrowserAsync } from 'expo-web-browser'

import { credentials } from '#/platform/credentials'
import { incomingLinks } from '#/platform/incomingLinks'
import { isAndroid } from '#/platform/os'

import { type Pages, type Visit } from './types'

const visitKey = 'sign_in_visit'

const answers = (link: string, { state }: Visit) => link.includes(`state=${state}`)

/** Milliseconds in front of the user after which the app has come back without a link. */
const linkIsLate = 1000

/**
 * Android shows the pages as another app, and says nothing of them but the link that leads back. She
 * may close them, or come back by the app's icon, for instance after reading a mailed code, and finish
 * later. Until then the system brings the open pages forward whenever the app asks for any. So the note
 * of the visit outlasts her return, and also the end of the app:
 *
 *     CONTINUE ── pages ── mail ── app's icon ── CONTINUE ── the same pages ── signed in
 */
async function visitOnAndroid(address: string, visit: Visit, signal: AbortSignal) {
  await credentials.set(visitKey, JSON.stringify(visit)).catch(() => undefined)
  if (signal.aborted) return undefined
  const ends: (() => void)[] = []
  try {
    return await new Promise<string | undefined>((resolve, reject) => {
      const giveUp = () => resolve(undefined)
      const front = AppState.addEventListener('change', (state) => {
        if (state === 'active') setTimeout(giveUp, linkIsLate)
      })
      ends.push(
        () => front.remove(),
        incomingLinks.onLink((link) => answers(link, visit) && resolve(link)),
      )
      signal.addEventListener('abort', giveUp)
      openBrowserAsync(address).catch(reject)
    })
  } finally {
    for (const end of ends) end()
  }
}

/** iOS shows them in a sheet, which can't be left without ending the visit. */
async function visitOnIos(address: string, returnAddress: string) {
  // The browser writes a scheme in small letters, and the sheet looks for exactly the given one.
  const scheme = returnAddress.replace(/^[^:]+/, (name) => name.toLowerCase())
  const ending = await openAuthSessionAsync(address, scheme)
  return ending.type === 'success' ? ending.url : undefined
}

/** The latest link that came while no visit waited for one. The library's note of it may be cleared. */
let missed: string | null = null

async function earlierVisit(): ReturnType<Pages['earlierVisit']> {
  const kept = isAndroid ? await credentials.get(visitKey).catch(() => null) : null
  if (!kept) return undefined
  const visit: Visit = JSON.parse(kept)
  const link = missed ?? getLinkingURL()
  return link && answers(link, visit) ? { ...visit, link } : visit
}

export const pages: Pages = {
  returnAddress: (onPhones) => onPhones,

  visit: (address, returnAddress, visit, signal) =>
    isAndroid ? visitOnAndroid(address, visit, signal) : visitOnIos(address, returnAddress),

  earlierVisit,

  onReturn(listener) {
    const look = async () => (await earlierVisit())?.link !== undefined && listener()
    void look()
    return incomingLinks.onLink((link) => {
      missed = link
      void look()
    })
  },

  async forgetVisit() {
    if (!isAndroid) return
    missed = null
    clearInitialURL()
    await credentials.remove(visitKey)
  },
}
