/** The expected times, worked out independently: this shares no code with the engine. */
import { type SessionStopwatch, type TimedSession } from '#/state/timer'

/**
 * The order of left and right also decides the order of the seconds in the compared remarks.
 */
export const watchesOf: Record<TimedSession, readonly SessionStopwatch[]> = {
  breastfeeding: ['left', 'right'],
  sleep: ['sleep'],
  pumping: ['pumping'],
}

export const babies = ['ida', 'theo'] as const

export class Truth {
  readonly running = new Set<SessionStopwatch>()
  readonly milliseconds = { left: 0, right: 0, sleep: 0, pumping: 0 }
  readonly starts = new Map<TimedSession, number>()
  /** Whom each session is about. */
  readonly babies = new Map<TimedSession, string>()
  selectedBaby = ''
  /** Milliseconds since the last contraction began, and the seconds between it and the one before. */
  contraction?: { age: number; frequency: number; isOver: boolean }
  /**
   * While the sides are tied, a press on one moves both.
   */
  private areSidesTied = false

  pass(milliseconds: number) {
    for (const watch of this.running) this.milliseconds[watch] += milliseconds
    if (this.contraction) this.contraction.age += milliseconds
  }

  startContraction() {
    // The first contraction has none before it and gets 0; after 190,500 milliseconds the next
    // gets 190.
    const frequency = Math.floor((this.contraction?.age ?? 0) / 1000)
    this.contraction = { age: 0, frequency, isOver: false }
  }

  press(kind: TimedSession, watch: SessionStopwatch, at: number) {
    // The pressed side decides for both: if it runs, both stop, else both start.
    const moved = kind === 'breastfeeding' && this.areSidesTied ? watchesOf[kind] : [watch]
    if (this.running.has(watch)) for (const each of moved) this.running.delete(each)
    else this.start(kind, moved, at)
  }

  /**
   * Tying starts both sides, while untying leaves them running or paused as they are.
   */
  pressBoth(at: number) {
    this.areSidesTied = !this.areSidesTied
    if (this.areSidesTied) this.start('breastfeeding', watchesOf.breastfeeding, at)
  }

  /**
   * A picked time replaces the counted one, stops that watch and unties the sides.
   */
  pick(watch: SessionStopwatch, seconds: number) {
    if (watchesOf.breastfeeding.includes(watch)) this.areSidesTied = false
    this.running.delete(watch)
    this.milliseconds[watch] = seconds * 1000
  }

  /** A running session began at another time than the clock had said. */
  setClock(change: number) {
    // Changes under a minute leave the recorded starts alone, as do larger ones for a paused
    // session.
    if (Math.abs(change) < 60_000) return
    for (const [kind, start] of this.starts) {
      const isRunning = watchesOf[kind].some((watch) => this.running.has(watch))
      if (isRunning) this.starts.set(kind, start + change)
    }
  }

  /**
   * Times, start and baby are kept, so a refused session can go on.
   */
  pause(kind: TimedSession) {
    for (const watch of watchesOf[kind]) this.running.delete(watch)
  }

  end(kind: TimedSession) {
    this.pause(kind)
    for (const watch of watchesOf[kind]) this.milliseconds[watch] = 0
    if (kind === 'breastfeeding') this.areSidesTied = false
    this.starts.delete(kind)
  }

  /**
   * Counts in milliseconds and cuts only here, so short runs add up: 600 and 600 give 1 second.
   */
  secondsOf(watch: SessionStopwatch) {
    return Math.floor(this.milliseconds[watch] / 1000)
  }

  private start(kind: TimedSession, watches: readonly SessionStopwatch[], at: number) {
    for (const watch of watches) this.running.add(watch)
    // Resuming keeps the first start and the baby, even if another has been selected since.
    if (this.starts.has(kind)) return
    this.starts.set(kind, at)
    this.babies.set(kind, this.selectedBaby)
  }
}
