/** What a link from outside asks of the app. */
import { Constants } from '#/shell/constants'
import { decoded } from '#/shell/links'
import { type DeepLinkData } from '#/state/app'

const dataLink = 'ridaredizivi://dataUrl'
const articleLink = 'ridaredizivi://open'
const attributionLink = 'ridaredizivi://af'

/** Systems and browsers change the case of a scheme. The rest of a link is compared as it is written. */
export function withPlainScheme(link: string): string {
  return link.replace(/^[a-z][a-z\d+.-]*:|ridaredizivi:\/\//gi, (scheme) => scheme.toLowerCase())
}

function parameter(link: string, name: string): string | undefined {
  const value = new RegExp(`[?&]${name}=([^&#]*)`).exec(link)?.[1]
  return value === undefined ? undefined : decoded(value)
}

/** The file that a data link names. */
export function fileOf(link: string): string | undefined {
  return withPlainScheme(link).includes(dataLink) ? (link.split('#')[1] ?? link) : undefined
}

export function articleIdOf(link: string): string | undefined {
  const [, rest] = withPlainScheme(link).split(articleLink)
  if (rest === undefined) return undefined
  const isPath = rest.startsWith('/') && !rest.includes('?')
  const id = isPath ? decoded(rest.slice(rest.lastIndexOf('/') + 1)) : parameter(rest, 'articleId')
  return id || undefined
}

/** The place that an attribution link names. */
export function deepLinkDataOf(link: string): DeepLinkData | undefined {
  const plain = withPlainScheme(link)
  const isAttribution =
    plain.startsWith(attributionLink) || plain.startsWith(Constants.WEB_SITE_URL)
  if (!isAttribution || plain.includes(articleLink)) return undefined
  return {
    is_deep_link: true,
    deep_link_value: parameter(link, 'deep_link_value'),
    deep_link_sub1: parameter(link, 'deep_link_sub1'),
  }
}

/** The names on the way to a file, without "." and "..". Nothing for what is not a local, absolute path. */
function namesOf(address: string): string[] | undefined {
  const path = decoded(address)?.replace(/^file:\/\//i, '')
  if (!path?.startsWith('/') || /[\\\p{Cc}]/u.test(path)) return undefined
  const names: string[] = []
  for (const name of path.split('/')) {
    if (name === '..') names.pop()
    else if (name !== '' && name !== '.') names.push(name)
  }
  // On iOS "/private/var" and "/var" are one folder, and the system uses both spellings.
  return names[0] === 'private' && names[1] === 'var' ? names.slice(1) : names
}

/**
 * Any web page can open a data link, so its file must lie in one of the given folders. The address
 * is put together anew: what is read is exactly what was checked.
 */
export function addressWithin(folders: readonly string[], file: string): string | undefined {
  const names = namesOf(file) ?? []
  for (const folder of folders) {
    const way = namesOf(folder)
    if (way && names.length > way.length && way.every((name, depth) => name === names[depth])) {
      return [folder.replace(/\/$/, ''), ...names.slice(way.length).map(encodeURIComponent)].join(
        '/',
      )
    }
  }
  return undefined
}
