/** The built app. Its routes are addresses too: whatever isn't a file is answered with its page. */
import { readFile } from 'node:fs/promises'
import type { ServerResponse } from 'node:http'
import { extname, join, normalize } from 'node:path'

const types: Record<string, string> = {
  '.css': 'text/css',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
}

export async function serveAppFile(folder: string, path: string, response: ServerResponse) {
  // Normalised as an absolute path, an address can't climb out of the folder.
  const name = normalize(decodeURI(path))
  const isFile = extname(name) !== ''
  const file = join(folder, isFile ? name : 'index.html')
  try {
    const content = await readFile(file)
    response.setHeader('Content-Type', types[extname(file)] ?? 'application/octet-stream')
    // Metro puts a digest of the content into these names.
    const isFixed = /^\/(_expo|assets)\//.test(name)
    response.setHeader('Cache-Control', isFixed ? 'max-age=31536000, immutable' : 'no-cache')
    response.end(content)
  } catch {
    response.statusCode = 404
    response.setHeader('Content-Type', 'text/plain')
    response.end(isFile ? 'Not found' : `The app is not in ${folder}. Build it: npm run build:web`)
  }
}
