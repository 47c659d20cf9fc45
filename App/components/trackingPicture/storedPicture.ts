import { files, isPlainName, pathIn } from '#/platform/files'
import { fileOf, findPicture } from '#/services/sync/pictures'
import { Constants } from '#/shell/constants'

const places = {
  entry: { endpoint: 'rest/tracking/picture', folder: 'Album' },
  caregiver: { endpoint: 'rest/family/caregiver/avatar', folder: 'Caregivers' },
}

/**
 * Where a view finds the picture of an entry or a caregiver: on this phone until the server has it, and
 * then in the phone's cache, which the album reads too. A picture never changes under its id, so it is
 * downloaded once.
 */
export async function addressOfPicture(
  id: string,
  of: keyof typeof places = 'entry',
): Promise<string> {
  const { endpoint, folder } = places[of]
  const unsent = await findPicture({ of, id })
  if (unsent) return fileOf(unsent).uri
  const onServer = `${Constants.BASE_URL}${endpoint}/${encodeURIComponent(id)}`
  const name = `${id}.png`
  if (!isPlainName(name)) return onServer
  const path = pathIn('cache', folder, name)
  try {
    if (!(await files.exists(path))) await files.download(onServer, path, { withSession: true })
    return files.addressOf(path)
  } catch (error) {
    console.warn('A picture could not be downloaded', error)
    return onServer
  }
}
