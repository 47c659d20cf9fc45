import { HomeActions } from '#/state/home'
import { type MilkInventoryUpload, type TrackingUpload } from '#/state/serverRecords'
import { deleteFreezerFromDb, saveVirtualFreezerDatabase } from '#/storage/freezer'
import { saveAccepted } from '#/storage/writes'

import { isOnline, owner, succeeds } from './shared'

export async function saveMilk(milk: MilkInventoryUpload) {
  const row = { ...milk, userId: owner().userId, isDeleted: false }
  if (!isOnline()) return !(await saveVirtualFreezerDatabase(row))
  if (!(await succeeds(HomeActions.createBottleApi({ milkInventories: [milk] })))) return false
  await saveAccepted('VirtualFreezerSchema', [row])
  return true
}

const deleteOnServer = (id: string) =>
  succeeds(HomeActions.deleteFreezerInventoryApi(`/inventoryId/${id}`))

export async function deleteMilk(id: string) {
  if (!isOnline()) return !(await saveVirtualFreezerDatabase({ id, isDeleted: true }))
  return (await deleteOnServer(id)) && !(await deleteFreezerFromDb(id))
}

/** For the server, a container that was fed is deleted. */
export async function useMilk(milk: MilkInventoryUpload, bottle: TrackingUpload) {
  if (isOnline() && !(await deleteOnServer(milk.id))) return false
  const used = { isConsumed: true, consumedBy: bottle.id, consumedAt: bottle.trackAt }
  return !(await saveVirtualFreezerDatabase({ ...milk, ...used, isDeleted: true }))
}
