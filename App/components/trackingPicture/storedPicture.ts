import { files, isPlainName, pathIn } from '#/platform/files'
import { findPicture } from '#/services/sync/pictures'
import { Constants } from '#/shell/constants'

const places = {
  entry: { endpoint: 'rest/tracking/picture', folder: 'Album' },
  caregiver: { endpoint: 'rest/family/caregiver/avatar', folder: 'Caregivers' },
}

type Owner = keyof typeof places

export const serverAddressOf = (id: string, of: Owner = 'entry') =>
  `${Constants.BASE_URL}${places[of].endpoint}/${encodeURIComponent(id)}`

/** Where the cache keeps a picture. Nothing for an id that would be no plain file name. */
export function cachePathOf(id: string, ending: 'png' | 'jpg', of: Owner = 'entry') {
  const name = `${id}.${ending}`
  return isPlainName(name) ? pathIn('cache', places[of].folder, name) : undefined
}

/** The path of the phone's own copy of a picture: the unsent photo, or a file of the cache. */
export async function findCopy(id: string, of: Owner = 'entry'): Promise<string | undefined> {
  const unsent = await findPicture({ of, id })
  if (unsent) return unsent.path
  for (const path of [cachePathOf(id, 'png', of), cachePathOf(id, 'jpg', of)]) {
    if (path && (await files.exists(path))) return path
  }
  return undefined
}

const longestDownload = 30_000

let accountDownloads = new AbortController()

/** Aborts when the account that is signed in now leaves the phone. */
export const accountSignal = () => accountDownloads.signal

/** Fetches a picture from the server into the file at `path`. Rejects if that fails, and leaves no file. */
export async function downloadPicture(id: string, path: string, of: Owner = 'entry') {
  const account = accountSignal()
  const signal = AbortSignal.any([account, AbortSignal.timeout(longestDownload)])
  await files.download(serverAddressOf(id, of), path, { withSession: true, signal })
  // A picture that had arrived already is written in spite of the signal.
  if (account.aborted) {
    await files.remove(path)
    throw new Error('The account has left the phone')
  }
}

/** Also ends the downloads under way, which would fill the cache again. Unsent photos are kept elsewhere, and stay. */
export function clearAlbumCache(): Promise<void> {
  accountDownloads.abort()
  accountDownloads = new AbortController()
  return files.remove(pathIn('cache', places.entry.folder))
}

/**
 * Where a view finds the picture of an entry or a caregiver: on this phone until the server has it, and
 * then in the phone's cache, which the album shares. A picture never changes under its id, so it is
 * downloaded once.
 */
export async function addressOfPicture(id: string, of: Owner = 'entry'): Promise<string> {
  const onServer = serverAddressOf(id, of)
  try {
    const copy = await findCopy(id, of)
    if (copy) return files.addressOf(copy)
    const path = cachePathOf(id, 'png', of)
    if (!path) return onServer
    await downloadPicture(id, path, of)
    return files.addressOf(path)
  } catch (error) {
    console.warn('A picture could not be downloaded', error)
    return onServer
  }
}
