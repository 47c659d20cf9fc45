/** The bundler's development server, behind this one: the app shows an edit as soon as it is saved. */
import { spawn } from 'node:child_process'
import { type IncomingMessage, request as ask, type ServerResponse } from 'node:http'
import { connect } from 'node:net'
import { type Duplex } from 'node:stream'

/** The bundler names a bundle by its folder, so those of `dev/` look like this server's own pages. */
export const isBundle = (path: string) => /\.(bundle|map)$/.test(path)

export interface Bundler {
  forward(request: IncomingMessage, response: ServerResponse): void
  forwardSocket(request: IncomingMessage, stream: Duplex, head: Buffer): void
}

export function startBundler(port: number): Bundler {
  const command = [require.resolve('expo/bin/cli'), 'start', '--offline', '--port', String(port)]
  const bundler = spawn(process.execPath, command, { stdio: ['ignore', 'inherit', 'inherit'] })
  process.once('exit', () => bundler.kill())
  // If its port is taken, it hides the cursor, asks whether to use another one, and ends, since nobody can
  // answer. This server ends too: it would pass on the pages of whatever has that port.
  const showCursor = '\x1b[?25h'
  bundler.once('exit', () => {
    const hint = `If port ${port} is taken: npm start -- --live --port ${port + 1}`
    console.error(`${showCursor}\nThe bundler has ended. ${hint}`)
    process.exit(1)
  })
  // It answers only pages that seem to be its own.
  const host = `localhost:${port}`
  const headersOf = ({ headers }: IncomingMessage) => ({
    ...headers,
    host,
    ...(headers.origin && { origin: `http://${host}` }),
  })
  return {
    forward(request, response) {
      const { method, url: path } = request
      const headers = headersOf(request)
      const forwarded = ask({ host: 'localhost', port, method, path, headers }, (reply) => {
        response.writeHead(reply.statusCode ?? 502, reply.headers)
        reply.pipe(response)
      })
      forwarded.on('error', () => {
        response.writeHead(503, { 'Retry-After': 1, Refresh: 1 })
        response.end('The bundler is starting.')
      })
      request.pipe(forwarded)
    },
    forwardSocket(request, stream, head) {
      const socket = connect(port, 'localhost', () => {
        const lines = Object.entries(headersOf(request)).map(([name, value]) => `${name}: ${value}`)
        socket.write([`GET ${request.url} HTTP/1.1`, ...lines, '', ''].join('\r\n'))
        socket.write(head)
        stream.pipe(socket).pipe(stream)
      })
      socket.on('error', () => stream.destroy())
      stream.on('error', () => socket.destroy())
    },
  }
}
