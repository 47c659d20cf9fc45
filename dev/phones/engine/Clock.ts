import { setImmediate as nextTask } from 'node:timers/promises'

interface Timer {
  at: number
  run: () => void
  period?: number
}

/**
 * The phone's timers. Their time passes only when the journey says so, and never while the server
 * is being asked: a minute costs no minute, and nothing times out because the machine is busy.
 */
export class Clock {
  private lastId = 0
  private readonly timers = new Map<number, Timer>()
  private readonly underway = new Set<Promise<unknown>>()

  constructor(
    private readonly onError: (error: unknown) => void,
    /** Milliseconds since the journey began. */
    public elapsed: number,
  ) {}

  /** The phone's date, which is ahead of the machine's by what the journey has let pass. */
  readonly now = (): number => Date.now() + this.elapsed

  after(delay: number, run: () => void, period?: number): number {
    this.timers.set(++this.lastId, { at: this.elapsed + Math.max(0, delay), run, period })
    return this.lastId
  }

  cancel(id: number): void {
    this.timers.delete(id)
  }

  /** Nothing that was to come comes any more. */
  stop(): void {
    this.timers.clear()
  }

  /** Time stands still until this work has ended. */
  async stopFor<Result>(work: Promise<Result>): Promise<Result> {
    this.underway.add(work)
    try {
      return await work
    } finally {
      this.underway.delete(work)
    }
  }

  async pass(milliseconds: number): Promise<void> {
    const end = this.elapsed + milliseconds
    for (;;) {
      await nextTask()
      const next = this.nextTimer()
      if (next && next.timer.at <= this.elapsed) this.fire(next.id, next.timer)
      else if (this.underway.size > 0) await Promise.allSettled(this.underway)
      else if (this.elapsed < end) this.elapsed = Math.min(end, next?.timer.at ?? end)
      else return
    }
  }

  private nextTimer() {
    let next: { id: number; timer: Timer } | undefined
    for (const [id, timer] of this.timers) {
      if (!next || timer.at < next.timer.at) next = { id, timer }
    }
    return next
  }

  private fire(id: number, timer: Timer) {
    if (timer.period === undefined) this.timers.delete(id)
    else timer.at += Math.max(1, timer.period)
    try {
      timer.run()
    } catch (error) {
      this.onError(error)
    }
  }
}
