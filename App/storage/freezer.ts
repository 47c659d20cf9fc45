/** The containers of stored milk. */
import { sql } from 'drizzle-orm'

import { type Failure, expectOne, orElse, orFailure } from './failure'
import { mergeFromServer } from './merge'
import { readRecords, toStatement } from './reads'
import { type StoredChanges, type UserChanges, type VirtualFreezerSchema } from './records'
import { tables } from './tables'
import { type Moment, noteChange } from './underway'
import { forgetVersions, keepKnown } from './versions'
import { removeForGood, saveLocal, write } from './writes'

/** The user's container, as stored, moved, used or deleted. */
export function saveVirtualFreezerDatabase(
  container: UserChanges['VirtualFreezerSchema'],
): Promise<Failure | undefined> {
  return orFailure(() => saveLocal('VirtualFreezerSchema', [container]))
}

type Correction = Partial<
  Pick<
    VirtualFreezerSchema,
    'amount' | 'unit' | 'location' | 'tray' | 'containerType' | 'number' | 'expireAt' | 'movedAt'
  >
>

type Values = Readonly<Record<string, string | number>>

/** The statements that change a container, unless it was used or deleted. */
export function changingInStock(id: string, values: Values) {
  const settings = Object.entries(values).map(
    ([name, value]) => sql`${sql.identifier(name)} = ${value}`,
  )
  const update = sql`update VirtualFreezerSchema set isSync = 0, ${sql.join(settings, sql`, `)}
    where id = ${id} and isDeleted = 0 and isConsumed = 0`
  noteChange(id)
  const { VirtualFreezerSchema: table } = tables
  return [keepKnown(table, id), toStatement(update), forgetVersions(table)]
}

function changeInStock(id: string, values: Values) {
  return orFailure(() => write(['VirtualFreezerSchema'], changingInStock(id, values)))
}

/** The user's change, for the outbox. A container that was used or deleted meanwhile stays so. */
export function changeContainer(id: string, change: Correction): Promise<Failure | undefined> {
  return changeInStock(id, change)
}

/** Takes a container out of the stock, if it is there. The outbox tells the server. */
export function discardContainer(id: string): Promise<Failure | undefined> {
  return changeInStock(id, { isDeleted: 1 })
}

/** Containers that a download brought. Kept for the maker, who named it; the app doesn't use it yet. */
export function saveAllVirtualFreezerDatabase(
  containers: readonly StoredChanges['VirtualFreezerSchema'][],
  askedAt: Moment,
): Promise<Failure | undefined> {
  return orFailure(() => mergeFromServer('VirtualFreezerSchema', containers, askedAt))
}

/**
 * The container no longer exists on the server.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function deleteFreezerFromDb(id: string): Promise<Failure | undefined> {
  return orFailure(
    () => expectOne(removeForGood('VirtualFreezerSchema', [id])),
    'inventory deleteObj error-',
  )
}

/** Containers that the user deleted are among them until the server knows. */
export function getSelectedFreezers(userName: string): Promise<VirtualFreezerSchema[] | undefined> {
  return orElse(undefined, () => readRecords('VirtualFreezerSchema', { userId: userName }))
}

const inStock = { isDeleted: false, isConsumed: false }

/** The containers that are neither used nor deleted, expired ones too. */
export function getStock(userName: string): Promise<VirtualFreezerSchema[]> {
  return readRecords('VirtualFreezerSchema', { userId: userName, ...inStock })
}

export async function getContainerInStock(id: string): Promise<VirtualFreezerSchema | undefined> {
  const [container] = await readRecords('VirtualFreezerSchema', { id, ...inStock })
  return container
}
