/** What the slices share about server requests: their outcome flags and the tests of an answer. */
import { type ResponseBody } from './serverRecords'

/** What a failed request may know of its reason: the server's refusal, or a code of the app's own. */
export interface ErrorAnswer {
  code?: string | number
  label?: string
  errorMessages?: unknown[]
}

/**
 * What a key holds that keeps an answer: the answer, or an empty list after a refusal or a failure.
 * The answer's members can be read without asking which of the two it is.
 */
export type AnswerOrNone<Answer> =
  Answer | (never[] & { readonly [Member in keyof Answer]?: undefined })

/**
 * The two flags that tell how the last request of a kind ended. The request sets both to false, so
 * that every outcome is a fresh change of one of them.
 */
export function outcomeFlags<Success extends string, Failure extends string>(
  success: Success,
  failure: Failure,
) {
  const flags = <const S, const F>(succeeded: S, failed: F) =>
    // A computed key widens to `string`; these are the two names given above.
    ({ [success]: succeeded, [failure]: failed }) as { [Key in Success]: S } & {
      [Key in Failure]: F
    }
  return {
    requested: () => flags(false, false),
    succeeded: () => flags(true, false),
    failed: () => flags(false, true),
    ended: (succeeded: boolean) => flags(succeeded, !succeeded),
    /** For a success key that holds the whole answer instead of true. */
    answered: <Answer>(answer: Answer | undefined) =>
      flags<Answer | false, boolean>(answer ? answer : false, !answer),
  }
}

/** The server took the request. */
export function isAccepted(answer?: ResponseBody): boolean {
  return answer?.code === '00'
}

/** The server says that it did not take the request; an answer without a code says nothing of the kind. */
export function isRefused(answer?: ResponseBody): boolean {
  return answer?.code !== undefined && !isAccepted(answer)
}

/** The first of the records that the server took. */
export function firstSuccessId(answer?: ResponseBody): string | undefined {
  return answer?.successIds?.[0]
}

/** Several requests take an answer without any record for a failure. */
export function hasItems<Item>(items?: Item[]): items is Item[] {
  return Boolean(items?.length)
}
