/** Photos of the babies, in files of the phone. */
import { files, pathIn } from '#/platform/files'
import { uuidV4 } from '#/platform/random/uuid'
import { Constants } from '#/shell/constants'
import { getBabiesList, updateBaby } from '#/storage/babies'
import { bestEffort } from '#/storage/failure'
import { readRecords } from '#/storage/reads'
import { type AddBaby } from '#/storage/records'

import { findPicture } from '../sync/pictures'

const folder = pathIn('cache', 'Babies')

/** A name of its own, since views keep what they have shown under an address. */
const newPath = () => pathIn('cache', 'Babies', `${uuidV4()}.png`)

/** The system may have cleared the file away. A path that leads elsewhere names no photo. */
async function hasPicture({ imagePath }: AddBaby): Promise<boolean> {
  if (!imagePath?.startsWith(`${folder}/`)) return false
  return files.exists(imagePath).catch(() => false)
}

/**
 * Makes a photo, given by its address, the one that the phone shows of a stored baby; without an
 * address the baby has none. If it can't be copied, the server's is downloaded later.
 */
export async function setBabyPicture(babyId: string, address: string | undefined): Promise<void> {
  const [baby] = await readRecords('AddBaby', { babyId })
  if (!baby) return
  const path = newPath()
  const imagePath = address
    ? await files.copy(address, path).then(
        () => path,
        () => '',
      )
    : ''
  await bestEffort(updateBaby(undefined, { babyId, imagePath }))
  if (baby.imagePath && (await hasPicture(baby))) await files.remove(baby.imagePath)
}

/** A photo that waits for its upload is newer than the server's. */
async function download({ babyId }: AddBaby): Promise<void> {
  const address = `${Constants.BASE_URL}rest/baby/picture/${encodeURIComponent(babyId)}`
  const imagePath = newPath()
  const unsent = await findPicture({ of: 'baby', id: babyId })
  if (unsent) await files.copy(files.addressOf(unsent.path), imagePath)
  else await files.download(address, imagePath, { withSession: true })
  await bestEffort(updateBaby(undefined, { babyId, imagePath }))
}

const underWay = new Map<string, Promise<void>>()

function downloadOnce(baby: AddBaby): Promise<void> {
  const { babyId } = baby
  const downloading =
    underWay.get(babyId) ??
    download(baby)
      // Most babies without a picture here have none on the server either.
      .catch(() => undefined)
      .finally(() => underWay.delete(babyId))
  underWay.set(babyId, downloading)
  return downloading
}

/** Fetches those that the phone lacks. What doesn't arrive is asked for again the next time. */
export async function loadBabyPictures(): Promise<void> {
  await Promise.all(
    (await getBabiesList()).map(async (baby) => {
      if (!(await hasPicture(baby))) await downloadOnce(baby)
    }),
  )
}
