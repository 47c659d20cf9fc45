/** The phone's way to the local server, with the one jar of cookies that all its requests share. */
import { type Clock } from '../engine/Clock'

export type HeaderList = [name: string, value: string][]

export interface Answer {
  status: number
  headers: HeaderList
  content: Uint8Array
}

export interface Network {
  serverAddress: string
  isOnline: boolean
}

/** What `npm run bundle:phones` builds into the app. The server of a journey has any free port. */
const builtInAddress = 'http://localhost:8080/'

export class Connection {
  readonly cookies = new Map<string, string>()

  constructor(
    private readonly network: Network,
    private readonly clock: Clock,
  ) {}

  send(address: string, request: RequestInit = {}): Promise<Answer> {
    const { serverAddress, isOnline } = this.network
    if (!isOnline) return Promise.reject(new Error('The phone has no network'))
    const local = address.replace(builtInAddress, serverAddress)
    if (local.startsWith(serverAddress)) return this.clock.stopFor(this.ask(local, request))
    return Promise.reject(new Error(`A journey doesn't reach ${address}`))
  }

  private async ask(address: string, request: RequestInit): Promise<Answer> {
    const headers = new Headers(request.headers)
    if (request.credentials !== 'omit') {
      headers.set('cookie', [...this.cookies].map((cookie) => cookie.join('=')).join('; '))
    }
    // A kept connection may be closed by the server just as a busy machine comes to use it.
    headers.set('connection', 'close')
    const reply = await fetch(address, { ...request, headers })
    for (const cookie of reply.headers.getSetCookie()) {
      const [, name = '', value = ''] = /^([^=]*)=([^;]*)/.exec(cookie) ?? []
      this.cookies.set(name, value)
    }
    const content = new Uint8Array(await reply.arrayBuffer())
    return { status: reply.status, headers: [...reply.headers], content }
  }
}
