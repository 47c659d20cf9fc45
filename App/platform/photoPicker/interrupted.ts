/**
 * Android may end the app behind the camera. The next process is given no answer (the library's
 * `getPendingResultAsync` needs the old one), but the camera has written the photo into its file.
 */
import { Directory, File, Paths } from 'expo-file-system'

import { keyValueStore } from '#/platform/keyValueStore'
import { isAndroid } from '#/platform/os'

import { type PhotoOptions } from './types'

interface Request {
  asker: string
  options: PhotoOptions
  /** What the folder held before the camera was opened. */
  files: string[]
}

const requestKey = 'photo_request'

function filesOfCamera(): File[] {
  const folder = new Directory(Paths.cache, 'ImagePicker')
  if (!folder.exists) return []
  return folder.list().filter((entry) => entry instanceof File)
}

/** Notes the request for as long as the camera is open. */
export async function noting<Result>(
  request: Omit<Request, 'files'>,
  openCamera: () => Promise<Result>,
): Promise<Result> {
  if (!isAndroid) return openCamera()
  const noted: Request = { ...request, files: filesOfCamera().map(({ name }) => name) }
  await keyValueStore.setItem(requestKey, JSON.stringify(noted)).catch(() => undefined)
  try {
    return await openCamera()
  } finally {
    await keyValueStore.removeItem(requestKey).catch(() => undefined)
  }
}

/** The request that was interrupted, with the address of its photo. A note is read once. */
export async function takeRequest() {
  const text = isAndroid ? await keyValueStore.getItem(requestKey) : null
  if (!text) return undefined
  await keyValueStore.removeItem(requestKey)
  const { files, ...request }: Request = JSON.parse(text)
  // Without a photo the file stays empty.
  const photo = filesOfCamera().find(({ name, size }) => size > 0 && !files.includes(name))
  return photo && { ...request, address: photo.uri }
}
