/**
 * What an account entered on this phone and the server never got. It steps aside while another
 * account uses the phone, out of reach of every screen, and comes back with its owner.
 */
import { keyValueStore } from '#/platform/keyValueStore'
import { bringPicturesBack, setPicturesAside } from '#/services/sync/pictures'
import { type StoredRecords } from '#/storage/records'
import { changeStoredList, readStoredList } from '#/storage/storedList'
import { canBeDeletedOffline, type UploadedType } from '#/storage/tables'
import { getUnsent, getUnsentDeletions } from '#/storage/unsent'
import { saveLocal } from '#/storage/writes'

/** A baby comes back before its entries. */
const types = [
  'UserMotherProfile',
  'AddBaby',
  'VirtualFreezerSchema',
  'Tracking',
  'CaregiverSchema',
] as const

/** A list for each type, since Android can't read back a single long text. */
const keyOf = (account: string, type: UploadedType) => `unsent_${type}_${account}`

async function setAside<Type extends UploadedType>(
  account: string,
  type: Type,
  records: readonly StoredRecords[Type][],
): Promise<void> {
  if (records.length === 0) return
  await changeStoredList<StoredRecords[Type]>(keyOf(account, type), (kept) => [...kept, ...records])
}

async function bringBack(account: string, type: UploadedType): Promise<void> {
  const key = keyOf(account, type)
  const records = await readStoredList<StoredRecords[typeof type]>(key)
  if (records.length === 0) return
  await saveLocal(type, records)
  await keyValueStore.removeItem(key)
}

export async function setUnsentAside(account: string): Promise<void> {
  for (const type of types) {
    await setAside(account, type, await getUnsent(type, account))
    if (!canBeDeletedOffline(type)) continue
    await setAside(account, type, await getUnsentDeletions(type, account))
  }
  await setPicturesAside(account)
}

export async function bringUnsentBack(account: string): Promise<void> {
  for (const type of types) await bringBack(account, type)
  await bringPicturesBack(account)
}
