/** What the slices share about server requests: their outcome flags and the tests of an answer. */
import { type ResponseBody } from '#/services/server/records'

/** What a failed request may know of its reason: the server's refusal, or a code of the app's own. */
export interface ErrorAnswer {
  code?: string | number
  label?: string
  errorMessages?: unknown[]
}

/** The server took the request. */
export function isAccepted(answer?: ResponseBody): boolean {
  return answer?.code === '00'
}
