/** Photos of the babies, in files of the phone. */
import { now } from '#/platform/clock'
import { files, pathIn } from '#/platform/files'
import { Constants } from '#/shell/constants'
import { getBabiesList, updateBaby } from '#/storage/babies'
import { bestEffort } from '#/storage/failure'
import { readRecords } from '#/storage/reads'
import { type AddBaby } from '#/storage/records'

/** The system may have cleared the file away, and a record can hold what is no path of this phone. */
async function hasPicture({ imagePath }: AddBaby): Promise<boolean> {
  if (!imagePath) return false
  try {
    return await files.exists(imagePath)
  } catch {
    return false
  }
}

/** A name of its own, since views keep what they have shown under an address. */
const newPathFor = (babyId: string) => pathIn('cache', 'Babies', `${babyId}-${now()}.png`)

/**
 * Makes a photo, given by its address, the one that the phone shows of a stored baby; without an
 * address the baby has none. If it can't be copied, the server's is downloaded later.
 */
export async function setBabyPicture(babyId: string, address: string | undefined): Promise<void> {
  const [baby] = await readRecords('AddBaby', { babyId })
  if (!baby) return
  const path = newPathFor(babyId)
  const imagePath = address
    ? await files.copy(address, path).then(
        () => path,
        () => '',
      )
    : ''
  await bestEffort(updateBaby(undefined, { babyId, imagePath }))
  if (baby.imagePath && baby.imagePath !== path && (await hasPicture(baby)))
    await files.remove(baby.imagePath)
}

async function download({ babyId }: AddBaby): Promise<void> {
  const address = `${Constants.BASE_URL}rest/baby/picture/${encodeURIComponent(babyId)}`
  const imagePath = newPathFor(babyId)
  await files.download(address, imagePath, { withSession: true })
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
