/** What the app does when the user follows a link of its own scheme on a page that it shows. */
import { links } from '#/platform/links'
import { Constants } from '#/shell/constants'

interface Navigation {
  replace(route: 'ArticleDetailsScreen', parameters: { articleId: string }): void
}

/** Opens an outside address in the system, or an article in place of the current screen. */
export function open(url: string | null | undefined, navigation: Navigation): void {
  const [, base, query] = /^([^?]*)\?(.*)$/s.exec(url ?? '') ?? []
  if (!query) return
  if (base === Constants.OPEN_EXTERNAL) openOutsideQuery(query)
  else if (base === Constants.OPEN_SCREEN) {
    // The article is the second parameter, whatever the two are called.
    const articleId = query.split('&')[1]?.split('=')[1]
    if (articleId) navigation.replace('ArticleDetailsScreen', { articleId })
  }
}

/** Begins a link that is opened outside the app. */
export const outsideLink = `${Constants.OPEN_EXTERNAL}?url=`

/** Opens the link if it is one that leads outside the app, and says whether it is. */
export function followOutsideLink(url: string): boolean {
  if (!url.startsWith(outsideLink)) return false
  openOutsideQuery(url.slice(url.indexOf('?') + 1))
  return true
}

function openOutsideQuery(query: string): void {
  const address = outsideAddress(query)
  if (address) void openOutside(address)
}

/** Hands an address to the system. One that is missing or can't be opened is only logged. */
export function openAddress(address: string | undefined): void {
  const opening = address ? links.open(address) : Promise.reject(new Error('There is no address'))
  opening.catch((error: unknown) => console.log('An error occurred', error))
}

/** Addresses that run a script or reach the phone's files and the inside of other apps. */
const refusedSchemes: readonly string[] = ['javascript', 'data', 'file', 'content', 'intent']

const schemeOf = (address: string) => /^([a-z][a-z\d+.-]*):/i.exec(address)?.[1]?.toLowerCase()

/** Everything after "url=", with a query of its own. Pages may encode it as a whole. */
export function outsideAddress(query: string): string | undefined {
  const [, given = ''] = /(?:^|&)url=(.*)$/s.exec(query) ?? []
  const address = schemeOf(given) ? given : (decoded(given) ?? '')
  const scheme = schemeOf(address)
  return scheme && !refusedSchemes.includes(scheme) ? address : undefined
}

/** Nothing for a text whose percent signs encode nothing. */
export function decoded(text: string): string | undefined {
  try {
    return decodeURIComponent(text)
  } catch {
    return undefined
  }
}

async function openOutside(address: string): Promise<void> {
  try {
    if (!(await links.canOpen(address))) {
      console.log("Can't handle the url:", Constants.OPEN_EXTERNAL)
      return
    }
  } catch (error) {
    console.log('An error occurred', error)
    return
  }
  await links.open(address).catch((error: unknown) => console.log('Error opening the url: ', error))
}
