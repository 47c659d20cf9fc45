import { Directory, File, Paths } from 'expo-file-system'

import { partsOf } from './paths'
import { type DownloadOptions, type Files } from './types'

export { isPlainName, pathIn } from './paths'
export type { DownloadOptions, Files }

function fileAt(path: string): File {
  const { root, names } = partsOf(path)
  return new File(root === 'documents' ? Paths.document : Paths.cache, ...names)
}

let unfinished = 0

/** A file stands under its name only once it is whole, whatever interrupts the writing. */
async function complete(path: string, fill: (part: File) => void | Promise<void>) {
  const target = fileAt(path)
  const part = new File(`${target.uri}.${++unfinished}.part`)
  target.parentDirectory.create({ intermediates: true, idempotent: true })
  try {
    if (part.exists) part.delete()
    await fill(part)
    await part.move(target, { overwrite: true })
  } catch (error) {
    if (part.exists) part.delete()
    throw error
  }
}

/** The system's downloader knows nothing of the session on Android; `fetch` carries it on both. */
async function fetchWithSession(address: string, signal?: AbortSignal): Promise<Uint8Array> {
  const reply = await fetch(address, { credentials: 'include', signal })
  if (reply.status !== 200) throw new Error(`Download answered with ${reply.status}`)
  const content = new Uint8Array(await reply.arrayBuffer())
  if (content.length === 0) throw new Error('Download brought nothing')
  return content
}

export const files: Files = {
  addressOf: (path) => fileAt(path).uri,
  ownFolders: () =>
    [Paths.document, Paths.cache, ...Object.values(Paths.appleSharedContainers)].map(
      ({ uri }) => uri,
    ),
  exists: async (path) => fileAt(path).exists,
  read: (path) => fileAt(path).bytes(),
  write: (path, content) => complete(path, (part) => part.write(content)),
  copy: (address, path) => complete(path, (part) => new File(address).copy(part)),

  download: (address, path, { withSession, onProgress, signal } = {}) =>
    complete(path, async (part) => {
      if (withSession) return part.write(await fetchWithSession(address, signal))
      // Goes on while the app is in the background. Any status but a 2xx rejects, and of those
      // only 200 brings content that was not asked for in pieces.
      const task = File.createDownloadTask(address, part, {
        signal,
        onProgress: ({ bytesWritten, totalBytes }) =>
          onProgress?.(bytesWritten, totalBytes > 0 ? totalBytes : undefined),
      })
      await task.downloadAsync()
      if (!part.size) throw new Error('Download brought nothing')
    }),

  async remove(path) {
    const { uri } = fileAt(path)
    const { exists, isDirectory } = Paths.info(uri)
    if (exists) (isDirectory ? new Directory(uri) : new File(uri)).delete()
  },
}
