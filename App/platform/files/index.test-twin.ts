/** Files in memory. An address holds the content itself, which uploads in unit tests understand. */
import { readFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { pathToFileURL } from 'node:url'

import { partsOf } from './paths'
import { type DownloadOptions, type Files } from './types'

export { isPlainName, pathIn } from './paths'
export type { DownloadOptions, Files }

/** The disk, open to tests that start the app anew. */
export const stored = new Map<string, Buffer>()
const downloads = new Map<string, { status: number; content: string }>()

/** What an address answers with from now on; any other is not found. */
export function serveDownload(address: string, content: string, status = 200): void {
  downloads.set(address, { status, content })
}

function keyOf(path: string): string {
  const { root, names } = partsOf(path)
  return [root, ...names].join('/')
}

async function put(path: string, content: Buffer): Promise<void> {
  stored.set(keyOf(path), content)
}

export const files: Files = {
  addressOf: (path) =>
    `data:application/octet-stream;base64,${stored.get(keyOf(path))?.toString('base64') ?? ''}`,
  ownFolders: () => [pathToFileURL(tmpdir()).href],
  exists: async (path) => stored.has(keyOf(path)),

  async read(path) {
    const content = stored.get(keyOf(path))
    if (!content) throw new Error('No such file')
    return new Uint8Array(content)
  },

  write: (path, content) => put(path, Buffer.from(content)),

  async copy(address, path) {
    const [, encoded] = /^data:.*;base64,(.+)$/.exec(address) ?? []
    await put(path, encoded ? Buffer.from(encoded, 'base64') : await readFile(new URL(address)))
  },

  async download(address, path) {
    const { status, content } = downloads.get(address) ?? { status: 404, content: '' }
    if (status !== 200) throw new Error(`Download answered with ${status}`)
    await put(path, Buffer.from(content))
  },

  async remove(path) {
    const key = keyOf(path)
    for (const name of stored.keys()) {
      if (name === key || name.startsWith(`${key}/`)) stored.delete(name)
    }
  },
}
