/**
 * The browser's cache store holds the files under addresses of the app's own page, and a service
 * worker (`public/localFiles.js`) answers them there.
 */
import { partsOf } from './paths'
import { type DownloadOptions, type Files } from './types'

export { isPlainName, pathIn } from './paths'
export type { DownloadOptions, Files }

const store = 'localFiles'

/** Settles when the page's requests reach the service worker. */
const isServed = new Promise<void>((resolve, reject) => {
  const { serviceWorker } = navigator
  if (serviceWorker.controller) resolve()
  serviceWorker.addEventListener('controllerchange', () => resolve())
  serviceWorker.register(`/${store}.js`).catch(reject)
  void serviceWorker.ready.then(({ active }) => {
    if (!serviceWorker.controller) active?.postMessage('serve')
  })
})
// Whoever writes a file hears of a failure; until then it is nobody's.
isServed.catch(() => undefined)

function addressOf(path: string): string {
  const { root, names } = partsOf(path)
  return `/${[store, root, ...names].map(encodeURIComponent).join('/')}`
}

async function keep(path: string, content: Response): Promise<void> {
  const address = addressOf(path)
  await (await caches.open(store)).put(address, content)
  await isServed
}

function withProgress(reply: Response, { onProgress }: DownloadOptions): Response {
  if (!onProgress || !reply.body) return reply
  const expected = Number(reply.headers.get('Content-Length')) || undefined
  let received = 0
  const counter = new TransformStream<Uint8Array, Uint8Array>({
    transform(chunk, out) {
      onProgress((received += chunk.byteLength), expected)
      out.enqueue(chunk)
    },
  })
  return new Response(reply.body.pipeThrough(counter), { headers: reply.headers })
}

export const files: Files = {
  addressOf,
  ownFolders: () => [`file:///${store}/`],

  async exists(path) {
    return (await (await caches.open(store)).match(addressOf(path))) !== undefined
  },

  async read(path) {
    const file = await (await caches.open(store)).match(addressOf(path))
    if (!file) throw new Error('No such file')
    return new Uint8Array(await file.arrayBuffer())
  },

  write: (path, content) =>
    keep(path, new Response(typeof content === 'string' ? content : new Blob([content.slice()]))),

  async copy(address, path) {
    // A file that the panel "/dev/outside" hands over is named as on a phone.
    const original = await fetch(address.replace(/^file:\/\//, ''))
    if (!original.ok) throw new Error('No such file')
    await keep(path, new Response(await original.blob()))
  },

  async download(address, path, options = {}) {
    const { withSession, signal } = options
    const reply = await fetch(address, { credentials: withSession ? 'include' : 'omit', signal })
    if (reply.status !== 200) throw new Error(`Download answered with ${reply.status}`)
    await keep(path, withProgress(reply, options))
  },

  async remove(path) {
    const address = new URL(addressOf(path), window.location.href).href
    const cache = await caches.open(store)
    for (const { url } of await cache.keys()) {
      if (url === address || url.startsWith(`${address}/`)) await cache.delete(url)
    }
  },
}
