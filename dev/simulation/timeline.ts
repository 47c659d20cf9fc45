/**
 * The time of a simulated world. Whatever takes time happens as one event after another in an order
 * that depends on the seed alone, so that every race that was found can be run again. An hour of
 * waiting costs nothing.
 */
interface Event {
  readonly at: number
  run(): unknown
}

export class Timeline {
  private events: Event[] = []
  private work = Promise.resolve<unknown>(undefined)

  constructor(private time: number) {}

  now = () => this.time

  /** Returns the function that calls it off. */
  after(milliseconds: number, run: () => unknown): () => void {
    const event = { at: this.time + Math.max(milliseconds, 0), run }
    const place = this.events.findIndex(({ at }) => at > event.at)
    this.events.splice(place < 0 ? this.events.length : place, 0, event)
    return () => {
      this.events = this.events.filter((other) => other !== event)
    }
  }

  wait = (milliseconds: number) => new Promise<void>((resolve) => this.after(milliseconds, resolve))

  /** Time stands still for work that takes time in reality. */
  during<Result>(work: Promise<Result>): Promise<Result> {
    this.work = Promise.allSettled([this.work, work])
    return work
  }

  /** Everything that follows from an event without taking time is done when this settles. */
  private async settled() {
    let work: unknown
    while (work !== this.work) {
      work = this.work
      await work
      await new Promise((resolve) => setImmediate(resolve))
    }
  }

  async advance(milliseconds: number): Promise<void> {
    const end = this.time + milliseconds
    await this.settled()
    for (let next = this.events[0]; next && next.at <= end; next = this.events[0]) {
      this.events.shift()
      this.time = next.at
      next.run()
      await this.settled()
    }
    this.time = end
  }
}
