/**
 * Answers the addresses of the app's own files from the browser's store, so that images, videos and
 * uploads take them as they take a phone's. Everything else goes to the network untouched.
 */
const store = 'localFiles'

addEventListener('install', () => self.skipWaiting())
addEventListener('activate', (event) => event.waitUntil(self.clients.claim()))
// A page that was reloaded past the cache has to ask to be served again.
addEventListener('message', (event) => event.waitUntil(self.clients.claim()))

addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url)
  if (origin === location.origin && pathname.startsWith(`/${store}/`)) {
    event.respondWith(answer(event.request))
  }
})

async function answer(request) {
  const file = await (await caches.open(store)).match(request.url)
  if (!file) return new Response('No such file', { status: 404 })
  const range = /^bytes=(\d+)-(\d*)$/.exec(request.headers.get('Range') ?? '')
  return range ? piece(await file.blob(), Number(range[1]), range[2]) : file
}

/** Players ask for a video in pieces. */
function piece(content, start, lastAsked) {
  const last = Math.min(lastAsked ? Number(lastAsked) : Infinity, content.size - 1)
  if (start > last) return new Response(null, { status: 416 })
  return new Response(content.slice(start, last + 1, content.type), {
    status: 206,
    headers: { 'Content-Range': `bytes ${start}-${last}/${content.size}` },
  })
}
