/** The rules by which records leave the phone: only what the server names as taken is done with. */
import { now } from '#/platform/clock'
import { isBeingUploaded, watchChanges } from '#/storage/underway'

import { type Outcome } from '../requests'
import { type ResponseBody } from '#/state/serverRecords'

/** Nothing is heard of the server: whatever is left waits for a later pass. */
export class NoAnswer extends Error {}

/** By id: what the server last judged or stumbled over, and when. */
export type Judged = Map<string, { state: string; time: number; isFault: boolean }>

type Answer = Outcome<ResponseBody | undefined>

const restTime = 10 * 60_000
const mostTogether = 50
/** So many one after another are no fault of the records: the server has to recover. */
const mostFaults = 5

const isServerFault = (outcome: Outcome<unknown>) =>
  outcome.kind === 'unanswered' && outcome.isServerFault === true

/**
 * The deliveries of one pass. Each is given how to read what waits, how to find an item's id, how to
 * send, and what to do once the server has it. What the user changes after the reading is left for
 * the next pass: an older state must never follow a newer one.
 */
export class Delivery {
  /** Something is left that another pass has to see to. */
  hasSkipped = false

  private faults = 0

  constructor(private readonly judged: Judged) {}

  /**
   * What the server has judged rests for a while, unless it changes. So a record that is refused is
   * not sent over and over, nor would one be that the phone could not mark as sent.
   */
  private isDue(id: string, item: unknown): boolean {
    if (isBeingUploaded(id)) {
      // A screen is sending a newer state, which may not get through.
      this.hasSkipped = true
      return false
    }
    const last = this.judged.get(id)
    if (!last || last.state !== JSON.stringify(item) || now() - last.time >= restTime) return true
    if (last.isFault) this.hasSkipped = true
    return false
  }

  private judge<Item>(items: readonly Item[], idOf: (item: Item) => string, outcome: Answer) {
    const isFault = isServerFault(outcome)
    if (outcome.kind !== 'unanswered' || isFault) {
      for (const item of items) {
        this.judged.set(idOf(item), { state: JSON.stringify(item), time: now(), isFault })
      }
    }
    this.hear(outcome)
  }

  /** Ends the pass when there is no point in sending anything else. */
  hear(outcome: Outcome<unknown>): void {
    this.faults = isServerFault(outcome) ? this.faults + 1 : 0
    if (outcome.kind !== 'unanswered') return
    this.hasSkipped = true
    if (!isServerFault(outcome) || this.faults === mostFaults) throw new NoAnswer()
  }

  /** One after another. Resolves to whether the server took any of them. */
  async each<Item>(
    read: () => Promise<readonly Item[]>,
    idOf: (item: Item) => string,
    send: (item: Item) => Promise<Answer>,
    onTaken: (item: Item) => Promise<unknown>,
  ): Promise<boolean> {
    const isChanged = watchChanges()
    let isAnyTaken = false
    for (const item of await read()) {
      if (isChanged(idOf(item)) || !this.isDue(idOf(item), item)) continue
      const outcome = await send(item)
      this.judge([item], idOf, outcome)
      if (outcome.kind !== 'success') continue
      await onTaken(item)
      isAnyTaken = true
    }
    return isAnyTaken
  }

  /**
   * Many in one request. When the server doesn't take that they go one by one, so that a bad record
   * holds back nothing but itself.
   */
  async together<Item>(
    read: () => Promise<readonly Item[]>,
    idOf: (item: Item) => string,
    send: (items: readonly Item[]) => Promise<Answer>,
    onTaken: (items: readonly Item[]) => Promise<unknown>,
  ): Promise<boolean> {
    const isChanged = watchChanges()
    const items = await read()
    let isAnyTaken = false

    const attempt = async (some: readonly Item[]): Promise<void> => {
      const batch = some.filter((item) => !isChanged(idOf(item)) && this.isDue(idOf(item), item))
      if (batch.length === 0) return
      const outcome = await send(batch)
      if (batch.length > 1 && (outcome.kind === 'refused' || isServerFault(outcome))) {
        for (const item of batch) await attempt([item])
        return
      }
      this.judge(batch, idOf, outcome)
      const ids = outcome.kind === 'success' ? (outcome.answer?.successIds ?? []) : []
      const taken = batch.filter((item) => ids.includes(idOf(item)))
      if (taken.length === 0) return
      await onTaken(taken)
      isAnyTaken = true
    }

    for (let start = 0; start < items.length; start += mostTogether) {
      await attempt(items.slice(start, start + mostTogether))
    }
    return isAnyTaken
  }
}
