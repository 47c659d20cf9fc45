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

type FormPart = { fieldName: string } & (
  { string: string } | { uri: string; type?: string; name?: string }
)

interface Body {
  string?: string
  formData?: FormPart[]
}

interface IosRequest {
  method: string
  url: string
  headers: Record<string, string>
  data: Body
}

/** Android's client refuses what iOS lets pass. */
function requestOf({ os, disk }: Device, method: string, list: HeaderList, data?: Body) {
  const headers = new Headers(list)
  const type = headers.get('content-type')
  const needsType = (given: unknown, what: string) => {
    if (os === 'android' && !given) throw new Error(`${what} has no content type`)
  }
  if (data?.string !== undefined) needsType(type, 'The body')
  if (!data?.formData) return { method, headers, body: data?.string }

  if (os === 'android' && type && !type.startsWith('multipart/')) {
    throw new Error(`A form can't be sent as ${type}`)
  }
  headers.delete('content-type')
  const body = new FormData()
  for (const part of data.formData) {
    if ('string' in part) body.append(part.fieldName, part.string)
    else {
      needsType(part.type, 'The file')
      body.append(part.fieldName, new File([disk.read(part.uri)], part.name ?? '', part))
    }
  }
  return { method, headers, body }
}

function networking(device: Device) {
  const { os, bridge, connection, emit, fault } = device
  let lastId = 0

  async function send(method: string, url: string, id: number, headers: HeaderList, data?: Body) {
    try {
      const answer = await connection.send(url, requestOf(device, method, headers, data))
      emit('didReceiveNetworkResponse', [
        id,
        answer.status,
        Object.fromEntries(answer.headers),
        url,
      ])
      emit('didReceiveNetworkData', [id, Buffer.from(answer.content).toString()])
      emit('didCompleteNetworkResponse', [id, null, false])
    } catch (error) {
      fault(`${method} ${url}: ${error}`)
    }
  }

  return {
    ...sendsEvents,
    ...accepts('abortRequest'),
    sendRequest:
      os === 'android'
        ? (...request: Parameters<typeof send>) => void send(...request)
        : ({ method, url, headers, data }: IosRequest, tellId: Callback) => {
            bridge.callBack(tellId, ++lastId)
            void send(method, url, lastId, Object.entries(headers), data)
          },
    clearCookies(done: Callback) {
      connection.cookies.clear()
      bridge.callBack(done, true)
    },
  }
}

function expoFetch({ connection }: Device) {
  class NativeResponse extends SharedObject {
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
    async arrayBuffer() {
      return this.answer.content.buffer
    }
  }

  class NativeRequest extends SharedObject {
    constructor(private readonly response: NativeResponse) {
      super()
    }
    async start(url: string, request: RequestInit, body: Uint8Array<ArrayBuffer> | null) {
      this.response.answer = await connection.send(url, { ...request, body })
    }
    cancel() {}
  }

  return { NativeRequest, NativeResponse }
}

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
    getCurrentState: async () => ({ type: 'wifi', isConnected: true, details: {} }),
  }),
]
