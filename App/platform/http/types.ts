/** A picture and the fields that go with it, sent as a multipart form. */
export interface Upload {
  file: { uri: string; type: string; name?: string }
  fields: Readonly<Record<string, string>>
}

export interface HttpRequest {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE'
  url: string
  headers?: Readonly<Record<string, string>>
  /** Sent as JSON. */
  body?: unknown
  /** Sent in place of a body. */
  upload?: Upload
  /** Milliseconds for the whole exchange. Without it only the system's own limits hold. */
  timeout?: number
  /** Aborting it breaks the request off: an answer that is still to come changes no cookie. */
  signal?: AbortSignal
}

export interface HttpReply {
  /** A reply arrived, with a status from 200 to 299. */
  ok: boolean
  /** Missing when no reply arrived. */
  status?: number
  /** Kind of the failure. */
  problem?: string
  /** Parsed when it is JSON, otherwise the text. Missing when the reply is empty. */
  data?: unknown
}

/** All requests share one cookie store, which carries the server's session. */
export interface Http {
  /** Never rejects. */
  send(request: HttpRequest): Promise<HttpReply>
  clearCookies(): Promise<void>
}
