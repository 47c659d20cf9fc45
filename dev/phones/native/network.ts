/** React Native's requests, Expo's `fetch`, and the state of the network. */
import { type Answer, type HeaderList } from './Connection'
import { SharedObject } from './expoObjects'
import {
  accepts,
  type Callback,
  constants,
  coreModule,
  type Device,
  expoModule,
  type Play,
  sendsEvents,
  turboModule,
} from './played'

/**
 * A part with `string` is a plain field and one with `uri` is a file on the disk. `requestOf`
 * tells them apart by whether `string` is there at all, so an empty text still counts as a field.
 */
type FormPart = { fieldName: string } & (
  { string: string } | { uri: string; type?: string; name?: string }
)

interface Body {
  string?: string
  formData?: FormPart[]
}

/**
 * The shape in which iOS hands a request over. Android's separate arguments are gathered into the
 * same shape, so that `send` knows only one.
 */
interface Request {
  method: string
  url: string
  headers: HeaderList | Record<string, string>
  data?: Body
  withCredentials: boolean
}

/** Android takes the same one by one; `more` ends with `withCredentials`. */
type AndroidRequest = [
  method: string,
  url: string,
  id: number,
  headers: HeaderList,
  data?: Body,
  ...more: unknown[],
]

/** Android's client refuses what iOS lets pass. */
function requestOf({ os, disk }: Device, { method, headers: list, data }: Request) {
  // `Headers` takes both the list of pairs and the record, and finds a name whatever its case.
  const headers = new Headers(list)
  const type = headers.get('content-type')
  // On iOS this check lets everything pass. On Android a missing, null or empty type throws, which
  // `send` turns into a failed request.
  const needsType = (given: unknown, what: string) => {
    if (os === 'android' && !given) throw new Error(`${what} has no content type`)
  }
  if (data?.string !== undefined) needsType(type, 'The body')
  // Without a form the body is the given text, or undefined where the request has none.
  if (!data?.formData) return { method, headers, body: data?.string }

  if (os === 'android' && type && !type.startsWith('multipart/')) {
    throw new Error(`A form can't be sent as ${type}`)
  }
  // A multipart type must name the boundary between the parts, which is chosen only when the
  // `FormData` is written out. A type kept from the app would not match it.
  headers.delete('content-type')
  const body = new FormData()
  for (const part of data.formData) {
    if ('string' in part) body.append(part.fieldName, part.string)
    else {
      needsType(part.type, 'The file')
      // The part itself serves as the options of `File`, which takes its `type` from there.
      body.append(part.fieldName, new File([disk.read(part.uri)], part.name ?? '', part))
    }
  }
  return { method, headers, body }
}

function networking(device: Device) {
  const { os, bridge, connection, network, emit, fault } = device
  let lastId = 0
  const underWay = new Map<number, AbortController>()

  async function send(id: number, request: Request) {
    const { method, url, withCredentials } = request
    const aborting = new AbortController()
    const { signal } = aborting
    // Entered before anything is awaited, so that `abortRequest` finds the request from its start.
    // Aborting an unknown id does nothing.
    underWay.set(id, aborting)
    try {
      const credentials = withCredentials ? 'include' : 'omit'
      // `requestOf` is called inside the `try`, so a body that Android refuses also ends with
      // `didCompleteNetworkResponse` and doesn't leave the app waiting.
      const sent = { ...requestOf(device, request), credentials, signal } as const
      const answer = await connection.send(url, sent)
      // The events go out in a fixed order: status and headers, then the whole content at once,
      // then the completion with null for the error. All carry the id by which the app finds its
      // request.
      emit('didReceiveNetworkResponse', [
        id,
        answer.status,
        Object.fromEntries(answer.headers),
        url,
      ])
      emit('didReceiveNetworkData', [id, Buffer.from(answer.content).toString()])
      emit('didCompleteNetworkResponse', [id, null, false])
    } catch (error) {
      // Failing is expected while the phone is offline or after an abort, so only other errors
      // fail the journey. The app hears of the failure in every case.
      if (network.isOnline && !signal.aborted) fault(`${method} ${url}: ${error}`)
      emit('didCompleteNetworkResponse', [id, String(error), false])
    }
  }

  return {
    ...sendsEvents,
    abortRequest: (id: number) => underWay.get(id)?.abort(),
    sendRequest:
      os === 'android'
        ? (...[method, url, id, headers, data, ...more]: AndroidRequest) =>
            void send(id, { method, url, headers, data, withCredentials: more.at(-1) === true })
        : (request: Request, tellId: Callback) => {
            // The app learns the id before the request starts, since the events name it. The first
            // request gets 1, the next one 2. On Android the app brings its own id.
            bridge.callBack(tellId, ++lastId)
            void send(lastId, request)
          },
    clearCookies(done: Callback) {
      connection.cookies.clear()
      bridge.callBack(done, true)
    },
  }
}

function expoFetch({ connection }: Device) {
  class NativeResponse extends SharedObject {
    /**
     * What the app reads before `start` has succeeded: status -1, no headers and no content. A
     * failed `start` leaves it so.
     */
    answer: Answer = { status: -1, headers: [], content: new Uint8Array() }
    get status() {
      return this.answer.status
    }
    get _rawHeaders() {
      return this.answer.headers
    }
    async text() {
      return Buffer.from(this.answer.content).toString()
    }
    /**
     * This is the whole buffer beneath the array, so `content` has to fill its buffer from the
     * first byte to the last.
     */
    async arrayBuffer() {
      return this.answer.content.buffer
    }
  }

  class NativeRequest extends SharedObject {
    constructor(private readonly response: NativeResponse) {
      super()
    }
    async start(url: string, request: RequestInit, body: Uint8Array<ArrayBuffer> | null) {
      // The request writes its answer into the response that it was constructed with. `body` comes
      // after the spread, so it replaces one in `request`, and null means none. An error of the
      // connection rejects the promise without a fault.
      this.response.answer = await connection.send(url, { ...request, body })
    }
    cancel() {}
  }

  return { NativeRequest, NativeResponse }
}

export const networkState = (isConnected: boolean) => ({
  type: isConnected ? 'wifi' : 'none',
  isConnected,
  details: {},
})

export const network: Play = (device) => [
  coreModule('Networking', networking(device)),
  coreModule('BlobModule', {
    ...constants({ BLOB_URI_SCHEME: 'blob', BLOB_URI_HOST: null }),
    ...accepts('addNetworkingHandler', 'createFromParts'),
  }),
  coreModule('FileReaderModule'),
  expoModule('expo', 'ExpoFetchModule', expoFetch(device)),
  turboModule('@react-native-community/netinfo', 'RNCNetInfo', {
    ...sendsEvents,
    ...accepts('configure'),
    // The state is read anew at each call, so a change of `isOnline` shows in the next answer.
    getCurrentState: async () => networkState(device.network.isOnline),
  }),
]
