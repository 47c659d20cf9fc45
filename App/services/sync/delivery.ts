/**
 * How the outbox sends records. One leaves the outbox only when the server has named it as taken, and
 * one that fails rests for a while, so that it holds back no other.
 */
import { now } from '#/platform/clock'
import { crashReports } from '#/platform/crashReports'
import { oneMinute } from '#/shell/dates/lengths'
import { type ResponseBody } from '#/state/serverRecords'
import { isBeingUploaded } from '#/storage/underway'

import { type Outcome } from '../requests'

/** A pass could not do its work: no network, a server that is down, or another account. */
export class PassEnded extends Error {}

type Answer = Outcome<ResponseBody | undefined>

/** One kind of thing that waits in the outbox. `Sent` is what one request carries. */
interface Kind<Item, Sent> {
  read(): Promise<readonly Item[]>
  idOf(item: NoInfer<Item>): string
  send(sent: Sent): Promise<Answer>
  /** Takes it out of the outbox, unless its request handler does that. */
  onTaken?(sent: Sent): Promise<unknown>
  /** The server said no to this item alone. It stays in the outbox. */
  onRefused?(item: Item, reason: string | undefined): void
}

const longestRest = 10 * oneMinute
const mostTogether = 50
/**
 * After so many unanswered requests in a row, the rest of that kind waits for the next pass. Each
 * later kind is still tried, since only one address of the server may be failing.
 */
const mostUnanswered = 5

/**
 * A record that was sent is not sent again in the same state for 1, 2, 4, 8 and then 10 minutes. That
 * goes for a taken one too, in case the phone could not mark it as sent.
 */
export class Rests {
  private readonly byId = new Map<
    string,
    { state: string; length: number; since: number; outcome: Answer }
  >()

  begin(id: string, item: unknown, outcome: Answer): void {
    const state = JSON.stringify(item)
    const last = this.byId.get(id)
    const length = last?.state === state ? Math.min(2 * last.length, longestRest) : oneMinute
    this.byId.set(id, { state, length, since: now(), outcome })
  }

  isResting(id: string, item: unknown): boolean {
    const last = this.byId.get(id)
    if (last?.state !== JSON.stringify(item)) return false
    // The phone's clock may have been set back.
    return Math.abs(now() - last.since) < last.length
  }

  /** The connection is back: what met a time-out, no network or a 502, 503 or 504 goes at once. */
  endForUnreached(): void {
    for (const [id, { outcome }] of this.byId) {
      if (outcome.kind === 'unanswered' && !outcome.isServerFault) this.byId.delete(id)
    }
  }

  /** Those that went unanswered come last, so that a row of failing records can't use up every pass. */
  longestWaitingFirst<Item>(items: readonly Item[], idOf: (item: Item) => string): Item[] {
    const failedAt = (item: Item) => {
      const last = this.byId.get(idOf(item))
      return last?.outcome.kind === 'unanswered' ? last.since : 0
    }
    return [...items].sort((one, other) => failedAt(one) - failedAt(other))
  }

  lastOutcome(id: string): Answer | undefined {
    return this.byId.get(id)?.outcome
  }
}

/** The requests of one pass. */
export class Delivery {
  /** Another pass has to follow. */
  isAnythingLeft = false

  private unansweredInARow = 0

  constructor(private readonly rests: Rests) {}

  /** The latest requests all met a time-out, no network or a 5xx. */
  get isServerDown(): boolean {
    return this.unansweredInARow >= mostUnanswered
  }

  /** One request for each item. Resolves to whether the server took any. */
  async each<Item>(kind: Kind<Item, Item>): Promise<boolean> {
    let isAnyTaken = false
    for (const item of await this.read(kind)) {
      if (!this.isDue(kind, item)) continue
      const outcome = await kind.send(item)
      this.noteOutcome(kind, item, outcome)
      if (this.isServerDown) break
      if (outcome.kind !== 'success') continue
      await kind.onTaken?.(item).catch(this.noteError)
      isAnyTaken = true
    }
    return isAnyTaken
  }

  /**
   * Many items in one request. Those that `successIds` doesn't name then go one by one. Resolves to
   * whether the server took any.
   */
  async together<Item>(kind: Kind<Item, readonly Item[]>): Promise<boolean> {
    const items = await this.read(kind)
    let isAnyTaken = false
    let hasGivenUp = false

    const attempt = async (some: readonly Item[]): Promise<void> => {
      const batch = some.filter((item) => this.isDue(kind, item))
      if (batch.length === 0 || hasGivenUp) return
      const outcome = await kind.send(batch)
      const ids = outcome.kind === 'success' ? (outcome.answer?.successIds ?? []) : []
      const taken = batch.filter((item) => ids.includes(kind.idOf(item)))
      const others = batch.filter((item) => !taken.includes(item))
      for (const item of taken) this.noteOutcome(kind, item, outcome)
      if (taken.length > 0) {
        await kind.onTaken?.(taken).catch(this.noteError)
        isAnyTaken = true
      }
      for (const item of others) {
        this.isAnythingLeft = true
        if (batch.length > 1) await attempt([item])
        else {
          this.noteOutcome(kind, item, outcome)
          hasGivenUp = this.isServerDown
        }
      }
    }

    for (let start = 0; start < items.length; start += mostTogether) {
      await attempt(items.slice(start, start + mostTogether))
    }
    return isAnyTaken
  }

  /** The server said no when this record was last sent, in this pass or an earlier one. */
  wasRefused(id: string): boolean {
    return this.rests.lastOutcome(id)?.kind === 'refused'
  }

  /** A read or write on the phone failed. The pass goes on with the next item or kind. */
  readonly noteError = (error: unknown): void => {
    if (error instanceof PassEnded) throw error
    crashReports.recordError(error, 'Synchronisation')
    this.isAnythingLeft = true
  }

  private async read<Item, Sent>(kind: Kind<Item, Sent>): Promise<Item[]> {
    return this.rests.longestWaitingFirst(await kind.read(), kind.idOf)
  }

  private isDue<Item, Sent>({ idOf }: Kind<Item, Sent>, item: Item): boolean {
    const id = idOf(item)
    // A screen's own upload of the record may fail, so the next pass looks at it again.
    const isDue = !isBeingUploaded(id) && !this.rests.isResting(id, item)
    if (!isDue) this.isAnythingLeft = true
    return isDue
  }

  private noteOutcome<Item, Sent>(kind: Kind<Item, Sent>, item: Item, outcome: Answer): void {
    this.rests.begin(kind.idOf(item), item, outcome)
    if (outcome.kind !== 'success') this.isAnythingLeft = true
    if (outcome.kind === 'refused') kind.onRefused?.(item, outcome.message)
    this.unansweredInARow = outcome.kind === 'unanswered' ? this.unansweredInARow + 1 : 0
  }
}
