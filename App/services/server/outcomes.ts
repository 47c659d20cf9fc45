/** How one request ended, for whoever sent it. */
export type Outcome<Answer> =
  | { kind: 'success'; answer: Answer }
  /** The server said no. `message` is its text for the user, if it gave one. */
  | { kind: 'refused'; message?: string }
  /**
   * No answer, a lost session, or a newer request of the same kind took over: it can be sent again.
   * `isServerFault`: the server was reached but did not take it (a 500), so a new connection won't help.
   */
  | { kind: 'unanswered'; isServerFault?: boolean }

export const unanswered: Outcome<never> = { kind: 'unanswered' }

type Heard = (outcome: Outcome<unknown>) => void

const waiting = new Map<string, Heard>()
let requests = 0

/** The id goes with the request's action; `heard` is called once, when that request has ended. */
export function waitForOutcome<Answer>(heard: (outcome: Outcome<Answer>) => void): string {
  requests += 1
  const requestId = `request ${requests}`
  // The id leads to the one handler of that request, and its type of answer is what callers declare.
  waiting.set(requestId, heard as Heard)
  return requestId
}

export function tellOutcome(requestId: string, outcome: Outcome<unknown>): void {
  waiting.get(requestId)?.(outcome)
  waiting.delete(requestId)
}
