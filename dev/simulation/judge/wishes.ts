/** What the people of a simulated family asked of the app, value by value, and what may come of it. */
import { gone, type SharedTable, type Values, valuesOf } from './values'

export interface Wish {
  /** Whose it is, and on which phone: "nora on the tablet". */
  readonly by: string
  readonly value: string
  readonly madeAt: number
  /** The app said that it is saved. */
  isSaved: boolean
  /** The server has had it from that phone. */
  hasArrived: boolean
  /** The phone has been told so. */
  isConfirmed: boolean
}

const isLastSaved = ({ isSaved }: Wish) => isSaved

/** What was asked of one record. */
export class RecordWishes {
  /** As it was before anybody asked for anything; missing for one that the people made. */
  original?: Values
  /** Values that nobody can know any more, since one phone's change fell into another's upload. */
  readonly unsettled = new Set<string>()
  private readonly wishes = new Map<string, Wish[]>()

  constructor(
    readonly table: SharedTable,
    readonly id: string,
  ) {}

  /** `changes` names what the user changes, and of a new record everything. */
  make(by: string, changes: object, madeAt: number): Wish[] {
    return [...valuesOf(this.table, changes, { isPart: true })].map(([name, value]) => {
      const wish = { by, value, madeAt, isSaved: false, hasArrived: false, isConfirmed: false }
      this.wishes.set(name, [...this.of(name), wish])
      return wish
    })
  }

  names = () => [...this.wishes.keys()]

  of = (name: string): readonly Wish[] => this.wishes.get(name) ?? []

  isAnySaved = () => [...this.wishes.values()].some((wishes) => wishes.some(isLastSaved))

  isDeletionAsked = () => this.of(gone).length > 0

  /** By person and phone: the last wish that the app said was saved, and what was tried since. */
  private latest(name: string): Wish[][] {
    const wishes = this.of(name)
    return [...new Set(wishes.map(({ by }) => by))].map((by) => {
      const own = wishes.filter((wish) => wish.by === by)
      return own.slice(Math.max(own.findLastIndex(isLastSaved), 0))
    })
  }

  /**
   * The app has told this person that some of her changes could not be kept: those that she no longer
   * sees, and that the server has not confirmed.
   */
  withdraw(by: string, seen: Values | undefined) {
    for (const [name, wishes] of this.wishes) {
      for (const wish of wishes) {
        const isRefused = wish.by === by && !wish.isConfirmed && wish.value !== seen?.get(name)
        if (isRefused) wish.isSaved = false
      }
    }
  }

  /** What the value may be in the end. */
  possible(name: string): string[] {
    const latest = this.latest(name).flat()
    const isOriginalLeft = !latest.some(isLastSaved)
    return [
      ...latest.map(({ value }) => value),
      ...(isOriginalLeft ? [this.original?.get(name) ?? ''] : []),
    ]
  }

  /** The changes that have to reach the server: saved, and not replaced by their own maker. */
  due(name: string): Wish[] {
    return this.latest(name).flatMap(([first, ...tried]) =>
      first?.isSaved && tried.length === 0 ? [first] : [],
    )
  }

  /** What this person has to see on this phone, since nobody else has touched the value. */
  expectedBy(by: string, name: string): Wish | undefined {
    const isOwn = this.of(name).every((wish) => wish.by === by)
    return isOwn && !this.unsettled.has(name) ? this.due(name)[0] : undefined
  }
}

export class Wishes {
  private readonly records = new Map<string, RecordWishes>()

  of(table: SharedTable, id: string): RecordWishes {
    const key = `${table} ${id}`
    const record = this.records.get(key) ?? new RecordWishes(table, id)
    this.records.set(key, record)
    return record
  }

  all = () => [...this.records.values()]
}
