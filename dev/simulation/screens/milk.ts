import { correctSession as correct } from '#/freezer/changes/correctSession'
import * as changes from '#/freezer/changes/milkChanges'
import { type Sending } from '#/services/sync/saveAndSend'
import { type MilkInventoryUpload } from '#/state/serverRecords'

import { openScreen, store } from './shared'

const written: readonly string[] = ['accepted', 'offline', 'unanswered'] satisfies Sending['kind'][]

export async function addMilk(milk: MilkInventoryUpload) {
  return (await changes.addMilk(store(), milk, openScreen())).kind !== 'refused'
}

export async function moveMilk(id: string, to: number) {
  return written.includes((await changes.moveMilk(store(), { id, to }, openScreen())).kind)
}

export async function correctMilk(milk: MilkInventoryUpload) {
  const { kind } = await changes.correctMilk(store(), milk, openScreen())
  return { isWritten: written.includes(kind), isAccepted: kind === 'accepted' }
}

/** The same screen then carries an accepted amount into the pumping entry. */
export const correctSession = (milk: MilkInventoryUpload) => correct(store(), milk, openScreen())

export async function deleteMilk(id: string) {
  return (await changes.deleteMilk(store(), id)).kind === 'deleted'
}

export { feedFrom } from '#/freezer/changes/milkChanges'
