/**
 * Pictures on their way to the server. Each is copied into the app's own documents before it is sent
 * for the first time, and stays there until the server has it: neither the end of the app, nor an
 * update, nor the system's clearing of its cache costs a photo.
 */
import { now } from '#/platform/clock'
import { files, pathIn } from '#/platform/files'
import { uuidV4 } from '#/platform/random/uuid'
import { oneDay } from '#/shell/dates/lengths'
import { getDownloaded } from '#/storage/downloads'
import { readRecords } from '#/storage/reads'
import { changeStoredList, readStoredList } from '#/storage/storedList'
import { babyPictureId, takeMixUp } from '#/storage/underway'

import { type ImageFile } from '#/state/serverRecords'

export interface PendingPicture {
  readonly of: 'entry' | 'baby' | 'caregiver'
  /** The id that the entry or the caregiver has for its picture, or that of the baby. */
  readonly id: string
  readonly path: string
  readonly keptAt: number
  /** Of an entry: the server gets it as an update, and not as the picture of a new entry. */
  readonly isUpdate?: boolean
}

const key = 'pending_pictures'

type Owner = Pick<PendingPicture, 'of' | 'id'>

const isSame = (one: Owner, other: Owner) => one.of === other.of && one.id === other.id

export const fileOf = ({ path }: PendingPicture): ImageFile => ({ uri: files.addressOf(path) })

const readPictures = () => readStoredList<PendingPicture>(key)

/** The picture of an entry or a baby for as long as the server doesn't have it. */
export async function findPicture(owner: Owner): Promise<PendingPicture | undefined> {
  return (await readPictures()).find((picture) => isSame(picture, owner))
}

/**
 * Keeps a picture until `forgetPicture`, and resolves to the copy. A newer one of the same baby takes
 * the place of an older one.
 */
export async function keepPicture(
  of: PendingPicture['of'],
  id: string,
  file: ImageFile,
  options?: Pick<PendingPicture, 'isUpdate'>,
): Promise<ImageFile> {
  const known = await findPicture({ of, id })
  if (known && fileOf(known).uri === file.uri) return file
  const path = pathIn('documents', 'Unsent', `${uuidV4()}.jpg`)
  const picture = { of, id, keptAt: now(), path, ...options }
  await files.copy(file.uri, path)
  await changeStoredList<PendingPicture>(key, (pictures) => [
    ...pictures.filter((other) => !isSame(other, picture)),
    picture,
  ])
  if (known) await files.remove(known.path)
  return fileOf(picture)
}

/** The server has this file, or nobody wants it any more. */
export async function forgetPicture(of: PendingPicture['of'], id: string, { uri }: ImageFile) {
  const picture = await findPicture({ of, id })
  if (!picture || fileOf(picture).uri !== uri) return
  await changeStoredList<PendingPicture>(key, (pictures) =>
    pictures.filter(({ path }) => path !== picture.path),
  )
  await files.remove(picture.path)
}

/** The server has taken this file. If an older photo was under way too, that may arrive last: it goes again. */
export async function confirmBabyPicture(babyId: string, file: ImageFile): Promise<void> {
  const picture = await findPicture({ of: 'baby', id: babyId })
  const isLatest = picture && fileOf(picture).uri === file.uri
  if (isLatest && !takeMixUp(babyPictureId(babyId))) await forgetPicture('baby', babyId, file)
}

/** Drops what waits for this entry, baby or caregiver. */
export async function dropPicture(owner: Owner): Promise<void> {
  const picture = await findPicture(owner)
  if (picture) await forgetPicture(owner.of, owner.id, fileOf(picture))
}

/** The signed-in account is gone. Pictures that were set aside for other accounts stay. */
export async function dropAllPictures(): Promise<void> {
  for (const picture of await readPictures()) await dropPicture(picture)
}

async function moveAll(from: string, to: string): Promise<void> {
  const pictures = await readStoredList<PendingPicture>(from)
  if (pictures.length === 0) return
  await changeStoredList<PendingPicture>(to, (others) => [...others, ...pictures])
  await changeStoredList<PendingPicture>(from, () => [])
}

/** While another account uses the phone, the pictures of this one wait for its return. */
export const setPicturesAside = (account: string) => moveAll(key, `${key}_${account}`)
export const bringPicturesBack = (account: string) => moveAll(`${key}_${account}`, key)

/** A picture is kept when it is picked. Its entry may be saved up to this much later. */
const longestOpenScreen = oneDay

/** When the last complete download began; 0 after a sign-out, which removes the babies. */
async function completeAt(): Promise<number> {
  const babies = await readRecords('AddBaby', { isSync: true })
  return babies.length > 0 ? (await getDownloaded()).wholeAt : 0
}

function readOwners({ of, id }: Owner): Promise<{ isSync: boolean }[]> {
  if (of === 'baby') return readRecords('AddBaby', { babyId: id, isDeleted: false })
  if (of === 'caregiver') return readRecords('CaregiverSchema', { avatar: id })
  return readRecords('Tracking', { picture: id, isDeleted: false })
}

/**
 * A picture is sent once the server has its entry or baby; a caregiver's goes before the record that
 * names it. One that belongs to nothing is dropped when a complete download, begun a day or more after
 * the picture was kept, hasn't brought its owner. Those of `unsavedIds` wait for their entry however
 * long it takes.
 */
export async function getSendablePictures(
  unsavedIds: readonly string[] = [],
): Promise<PendingPicture[]> {
  const sendable: PendingPicture[] = []
  const pictures = await readPictures()
  const downloadedAt = pictures.length > 0 ? await completeAt() : 0
  for (const picture of pictures) {
    const { of, id, keptAt } = picture
    const [owner] = await readOwners(picture)
    if (owner && (owner.isSync || of === 'caregiver')) sendable.push(picture)
    else if (!owner && !unsavedIds.includes(id) && downloadedAt - keptAt > longestOpenScreen) {
      await forgetPicture(of, id, fileOf(picture))
    }
  }
  return sendable
}
