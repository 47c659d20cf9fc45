/** The files behind tiles, viewer and sharing: one ".jpg" for each picture in the cache folder "Album". */
import {
  accountSignal,
  cachePathOf,
  downloadPicture,
  findCopy,
  serverAddressOf,
} from '#/components/trackingPicture'
import { files } from '#/platform/files'

const batchSize = 10

const underWay = new Map<string, Promise<string>>()

async function fillCache(id: string): Promise<string> {
  const path = cachePathOf(id, 'jpg')
  if (!path) throw new Error('The id of a picture is no file name')
  const account = accountSignal()
  if (await files.exists(path)) return path
  const copy = await findCopy(id)
  if (account.aborted) throw new Error('The account has left the phone')
  // An unsent photo is removed once the server has it, so the album needs a copy of its own.
  if (copy) await files.copy(files.addressOf(copy), path)
  else await downloadPicture(id, path)
  return path
}

/** The path of a picture's file. It is downloaded only if the phone has no copy; rejects if that fails. */
export function cachedPicture(id: string): Promise<string> {
  const filling = underWay.get(id) ?? fillCache(id).finally(() => underWay.delete(id))
  underWay.set(id, filling)
  return filling
}

/** Where a view finds a picture. Nothing while neither the phone nor the server has it. */
export async function getImagePath(id: string): Promise<string | undefined> {
  if (!cachePathOf(id, 'jpg')) return serverAddressOf(id)
  const path = await cachedPicture(id)
    // A phone that is too full for another copy still shows the one that it has.
    .catch(() => findCopy(id))
    .catch(() => undefined)
  return path && files.addressOf(path)
}

/** Fetches pictures ahead of their use, a few at a time. One that fails keeps no other back. */
export async function downloadImages(ids: readonly string[], signal: AbortSignal): Promise<void> {
  // The album outlives the emptying of its cache by a moment when the user logs out.
  const ended = AbortSignal.any([signal, accountSignal()])
  for (let first = 0; first < ids.length && !ended.aborted; first += batchSize) {
    await Promise.allSettled(ids.slice(first, first + batchSize).map(cachedPicture))
  }
}
