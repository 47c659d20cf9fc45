/** How the versions of a record become one when more than one phone has changed it. */
import { type SqlValue } from '#/platform/database'

import { type Cells } from './cells'
import { type UploadedType } from './tables'

export interface Versions {
  /** What this phone has, with the user's unsent change. */
  readonly own: Cells
  /** What the server had before that change. Missing for a record that it may never have had. */
  readonly known?: Cells
  /** What has been sent since without an answer: the server may have taken it. */
  readonly attempts: readonly Cells[]
  /** What the server has now. */
  readonly server: Cells
}

/** Values that only make sense together: whoever changes one has changed them all. */
const sets: { readonly [Type in UploadedType]: readonly (readonly string[])[] } = {
  Tracking: [
    [
      'amountTotal',
      'amountTotalUnit',
      'amountLeft',
      'amountLeftUnit',
      'amountRight',
      'amountRightUnit',
    ],
    ['weight', 'weightUnit'],
    ['height', 'heightUnit'],
  ],
  VirtualFreezerSchema: [
    ['amount', 'unit'],
    ['location', 'expireAt', 'movedAt'],
    ['isConsumed', 'consumedBy', 'consumedAt'],
  ],
  AddBaby: [],
  UserMotherProfile: [['mother.backToWorkDate', 'mother.backToWorkStatus']],
  CaregiverSchema: [],
}

/** The mother's details and switches are one text each in the profile, but are changed one by one. */
const textsOfValues: Partial<Record<UploadedType, readonly string[]>> = {
  UserMotherProfile: ['mother'],
}

function spread(type: UploadedType, cells: Cells): Cells {
  const texts = textsOfValues[type] ?? []
  return Object.fromEntries(
    Object.entries(cells).flatMap(([name, cell]) =>
      texts.includes(name) && typeof cell === 'string'
        ? Object.entries<SqlValue>(JSON.parse(cell)).map(([part, value]) => [
            `${name}.${part}`,
            value,
          ])
        : [[name, cell]],
    ),
  )
}

function gather(type: UploadedType, cells: Cells): Cells {
  const gathered = { ...cells }
  for (const text of textsOfValues[type] ?? []) {
    const parts = Object.entries(cells).filter(([name]) => name.startsWith(`${text}.`))
    if (parts.length === 0) continue
    for (const [name] of parts) delete gathered[name]
    gathered[text] = JSON.stringify(
      Object.fromEntries(parts.map(([name, value]) => [name.slice(text.length + 1), value])),
    )
  }
  return gathered
}

/** The changed values, with those that only make sense together with them: an amount brings its unit. */
export function withTheirSets<Values extends object>(
  type: UploadedType,
  changed: Partial<Values>,
  all: Values,
): Partial<Values> {
  const names = new Set(
    Object.keys(changed).flatMap((name) => [
      name,
      ...sets[type].filter((set) => set.includes(name)).flat(),
    ]),
  )
  return Object.fromEntries(
    Object.entries(all).filter(([name]) => names.has(name)),
  ) as Partial<Values>
}

function setsOf(type: UploadedType, names: readonly string[]): string[][] {
  const together = sets[type].map((set) => set.filter((name) => names.includes(name)))
  const alone = names.filter((name) => !together.some((set) => set.includes(name)))
  return [...together, ...alone.map((name) => [name])].filter((set) => set.length > 0)
}

/** Milk keeps as long in every zone. The time of an entry is as it is written, since it tells the hour. */
const moments = ['expireAt', 'movedAt']

/** A phone's database writes so many digits of a number into a JSON text, as the versions are. */
const digits = 15

const unit = /Unit$/

/**
 * A value that nobody has entered may be missing, empty or 0, depending on who sent the record last. An
 * amount of 0 is the same in every unit.
 */
function comparable(name: string, cells: Cells): SqlValue {
  const cell = cells[name] ?? null
  if (unit.test(name) && !cells[name.replace(unit, '')]) return ''
  if (moments.includes(name)) return String(Date.parse(String(cell)))
  if (typeof cell === 'number') return cell === 0 ? '' : cell.toPrecision(digits)
  return cell ?? ''
}

const isSame = (name: string, one: Cells, other: Cells) =>
  comparable(name, one) === comparable(name, other)

/**
 * Whether these values stay the phone's own, or become the server's. What the user has left alone is the
 * server's. What she has changed is hers, unless it was sent before and the server has had another value
 * since: that is somebody's later change.
 */
function staysOwn({ own, known, attempts, server }: Versions, names: readonly string[]): boolean {
  const isLike = (one: Cells) => (other: Cells) => names.every((name) => isSame(name, one, other))
  /** All that the server has had or may have had, from the oldest on. */
  const earlier = known ? [known, ...attempts] : attempts

  // What she has changed back after it was sent is like the first of them only.
  const isLeftAlone = earlier.length > 0 && earlier.every(isLike(own))
  if (isLeftAlone) return false

  const isChangedByOthers = !earlier.some(isLike(server))
  if (!isChangedByOthers) return true

  // A session's milk is in the container that the server heard of first.
  if (names.includes('inventory') && server.inventory) return false
  // Milk that two people have moved keeps no longer than the shorter of the two times.
  if (names.includes('movedAt')) return timeOf(own) < timeOf(server)
  // Where hers was sent before, theirs has replaced it.
  return !attempts.some(isLike(own))
}

const timeOf = ({ expireAt }: Cells) => Date.parse(String(expireAt))

/**
 * What the record becomes: each value is the server's or the phone's own. Where it is the server's, what was
 * sent of it before no longer counts.
 */
export function settle(type: UploadedType, versions: Versions): Pick<Versions, 'own' | 'attempts'> {
  const { own, known, attempts, server } = versions
  const each = {
    own: spread(type, own),
    known: known && spread(type, known),
    attempts: attempts.map((attempt) => spread(type, attempt)),
    server: spread(type, server),
  }
  const taken = setsOf(type, Object.keys(each.server))
    .filter((names) => !staysOwn(each, names))
    .flatMap((names) => names.map((name) => [name, each.server[name] ?? null] as const))
  const withTaken = (version: Cells) => ({ ...version, ...Object.fromEntries(taken) })
  const settled = withTaken(each.own)
  if (isSum(each.own) && isSum(each.server)) settled.durationTotal = sidesOf(settled)
  return {
    own: gather(type, settled),
    attempts: each.attempts.map((attempt) => gather(type, withTaken(attempt))),
  }
}

/**
 * The record as it is `now`, without the write that made `after` of `before`. A value that is still as the
 * write left it goes back; one that has been changed since stays. So `settle` is asked as if the write were
 * the last that the server had, and the state before it the server's news.
 */
export const takeBack = (
  type: UploadedType,
  { now, after, before }: { readonly now: Cells; readonly after: Cells; readonly before: Cells },
): Cells => settle(type, { own: now, known: after, attempts: [], server: before }).own

const sidesOf = ({ durationLeft, durationRight }: Cells) =>
  Number(durationLeft) + Number(durationRight)

/** Two people may each correct one side of a feed. */
const isSum = (entry: Cells) => sidesOf(entry) === entry.durationTotal

/** The phone has nothing that the server lacks. */
export function isTaken(type: UploadedType, own: Cells, server: Cells): boolean {
  const [mine, theirs] = [spread(type, own), spread(type, server)]
  return Object.keys(theirs).every((name) => isSame(name, mine, theirs))
}
