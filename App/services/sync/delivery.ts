/** The rules by which records leave the phone: only what the server names as taken is done with. */
import { now } from '#/platform/clock'
import { isBeingUploaded, watchChanges } from '#/storage/underway'

import { type Outcome } from '../requests'
import { type ResponseBody } from '../server/records'

/** Nothing is heard of the server: whatever is left waits for a later pass. */
export class NoAnswer extends Error {}

/** By id: what the server last judged, and when. */
export type Judged = Map<string, { state: string; time: number }>

type Answer = Outcome<ResponseBody | undefined>

const restTime = 10 * 60_000
const mostTogether = 50

/**
 * The deliveries of one pass. Each is given how to read what waits, how to find an item's id, how to
 * send, and what to do once the server has it. What the user changes after the reading is left for
 * the next pass: an older state must never follow a newer one.
 */
export class Delivery {
  /** A screen was sending a newer state of some record, which may not get through. */
  hasSkipped = false

  constructor(private readonly judged: Judged) {}

  /**
   * What the server has judged rests for a while, unless it changes. So a record that is refused is
   * not sent over and over, nor would one be that the phone could not mark as sent.
   */
  private isDue(id: string, item: unknown): boolean {
    if (isBeingUploaded(id)) {
      this.hasSkipped = true
      return false
    }
    const last = this.judged.get(id)
    return !last || last.state !== JSON.stringify(item) || now() - last.time >= restTime
  }

  private rest(id: string, item: unknown) {
    this.judged.set(id, { state: JSON.stringify(item), time: now() })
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
      const { kind } = await send(item)
      if (kind === 'unanswered') throw new NoAnswer()
      this.rest(idOf(item), item)
      if (kind === 'refused') continue
      await onTaken(item)
      isAnyTaken = true
    }
    return isAnyTaken
  }

  /**
   * Many in one request. When that is refused they go one by one, so that a bad record holds back
   * nothing but itself.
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
      if (outcome.kind === 'unanswered') throw new NoAnswer()
      if (outcome.kind === 'refused' && batch.length > 1) {
        for (const item of batch) await attempt([item])
        return
      }
      for (const item of batch) this.rest(idOf(item), item)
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
