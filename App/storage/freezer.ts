/** The containers of stored milk. */
import { type Failure, expectOne, orElse, orFailure } from './failure'
import { mergeFromServer } from './merge'
import { readRecords } from './reads'
import { type StoredChanges, type UserChanges, type VirtualFreezerSchema } from './records'
import { type Moment } from './underway'
import { removeForGood, saveLocal } from './writes'

/** The user's container, as stored, moved, used or deleted. */
export function saveVirtualFreezerDatabase(
  container: UserChanges['VirtualFreezerSchema'],
): Promise<Failure | undefined> {
  return orFailure(() => saveLocal('VirtualFreezerSchema', [container]))
}

/** Containers that a download brought. */
export function saveAllVirtualFreezerDatabase(
  containers: readonly StoredChanges['VirtualFreezerSchema'][],
  askedAt: Moment,
): Promise<Failure | undefined> {
  return orFailure(() => mergeFromServer('VirtualFreezerSchema', containers, askedAt))
}

/** The container no longer exists on the server. */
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
