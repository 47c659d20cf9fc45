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

function setsOf(type: UploadedType, names: readonly string[]): string[][] {
  const together = sets[type].map((set) => set.filter((name) => names.includes(name)))
  const alone = names.filter((name) => !together.some((set) => set.includes(name)))
  return [...together, ...alone.map((name) => [name])].filter((set) => set.length > 0)
}

/** The database itself turns 7 into "7", and "7" into 7. */
const isSame = (one: SqlValue | undefined, other: SqlValue | undefined) =>
  String(one ?? null) === String(other ?? null)

/**
 * What the user has left alone is the server's. What she has changed is hers, unless it was sent before
 * and the server has had another value since: that is somebody's later change.
 */
function isOwnValid({ own, known, attempts, server }: Versions, names: readonly string[]): boolean {
  const isEqual = (one: Cells, other: Cells) =>
    names.every((name) => isSame(one[name], other[name]))
  if (known && isEqual(own, known)) return false
  const isNews = [known, ...attempts].every((before) => !before || !isEqual(server, before))
  // Milk that two people have moved keeps no longer than the shorter of the two times.
  if (isNews && names.includes('movedAt')) return timeOf(own) < timeOf(server)
  return !isNews || !attempts.some((attempt) => isEqual(own, attempt))
}

const timeOf = ({ expireAt }: Cells) => Date.parse(String(expireAt))

/** What the record becomes: each value is the server's or the phone's own. */
export function settle(type: UploadedType, versions: Versions): Cells {
  const { own, known, attempts, server } = versions
  const each = {
    own: spread(type, own),
    known: known && spread(type, known),
    attempts: attempts.map((attempt) => spread(type, attempt)),
    server: spread(type, server),
  }
  const settled = { ...each.own }
  for (const names of setsOf(type, Object.keys(each.server))) {
    if (isOwnValid(each, names)) continue
    for (const name of names) settled[name] = each.server[name] ?? null
  }
  if (isSum(each.own) && isSum(each.server)) settled.durationTotal = sidesOf(settled)
  return gather(type, settled)
}

const sidesOf = ({ durationLeft, durationRight }: Cells) =>
  Number(durationLeft) + Number(durationRight)

/** Two people may each correct one side of a feed. */
const isSum = (entry: Cells) => sidesOf(entry) === entry.durationTotal

interface Refused {
  /** The record before the change, with it, and as it is by now. */
  readonly was: Cells
  readonly wrote: Cells
  readonly now: Cells
  /** What the server has told of it meanwhile. */
  readonly known?: Cells
}

/** The record without the change. What has been changed since, here or elsewhere, stays. */
export function takeBack(type: UploadedType, { known = {}, ...versions }: Refused): Cells {
  const was = spread(type, versions.was)
  const wrote = spread(type, versions.wrote)
  const now = spread(type, versions.now)
  const earlier = { ...was, ...spread(type, known) }
  const undone = { ...now }
  for (const names of setsOf(type, Object.keys(now))) {
    const isOfChange = names.some((name) => was[name] !== wrote[name])
    if (!isOfChange || names.some((name) => now[name] !== wrote[name])) continue
    for (const name of names) undone[name] = earlier[name] ?? null
  }
  return gather(type, undone)
}

/** The phone has nothing that the server lacks. */
export function isTaken(type: UploadedType, own: Cells, server: Cells): boolean {
  const mine = spread(type, own)
  return Object.entries(spread(type, server)).every(([name, value]) => isSame(mine[name], value))
}
