/** Stored milk and registered pumps. */
import { now } from '#/platform/clock'
import type { MilkInventoryUpload, PumpRecord } from '#/state/serverRecords'

import { interfaceUrls as urls } from './config'
import { ownersFor } from './family'
import { newestFirst, taken, wasIn } from './replies'
import { type Call, Refusal, type Routes } from './router'
import { batch, shape } from './shapes'
import type { MilkContainer } from './tables'

/**
 * Lists, stores and removes milk containers and pumps for the signed-in account. Posted batches
 * pass a shape check first, and the temper decides how strict or forgiving the stored result and
 * the reply are. A removal keeps the record and only marks it, with deletedAt or deleteFlag, so
 * that a later request still finds it. A container carries two ids: memberId for who added it and
 * familyId for whose storage it is in. Access to milk is decided by familyId, access to pumps by
 * the account alone.
 */
const isContainer = shape<MilkInventoryUpload>({
  id: 'string',
  trackingMethod: 'number',
  trackAt: 'string',
  location: 'number',
  tray: 'number',
  containerType: 'number',
  number: 'number',
  amount: 'number',
  unit: 'string',
  createdFrom: 'string',
  isConsumed: 'boolean',
  consumedBy: 'string',
  consumedAt: 'string',
  isExpired: 'boolean',
  expireAt: 'string',
  movedAt: 'string',
})
/**
 * Fills the fields of a container that is known only by its deletion. The listing never shows
 * these values, because such a record is stored with deletedAt set.
 */
const unseen: Omit<MilkInventoryUpload, 'id'> = {
  trackingMethod: 0,
  trackAt: '',
  location: 0,
  tray: 0,
  containerType: 0,
  number: 0,
  amount: 0,
  unit: '',
  createdFrom: '',
  isConsumed: false,
  consumedBy: '',
  consumedAt: '',
  isExpired: false,
  expireAt: '',
  movedAt: '',
}
const isPump = shape<PumpRecord>({ pumpId: 'string', name: 'string' })

/** New milk is for the baby that the account has selected. */
function newMilkOf({ store, account }: Call): Pick<MilkContainer, 'memberId' | 'familyId'> {
  // If the account paul has selected a baby whose memberId is hanna, the milk gets memberId paul
  // and familyId hanna. When no baby is found, both are the account's own id.
  const selected = store.get('babies', account.mother.currentBabyClientId ?? '')
  return { memberId: account.id, familyId: selected?.memberId ?? account.id }
}

function asUploaded({ memberId, familyId, ...container }: MilkContainer): MilkInventoryUpload {
  return container
}

export const milkRoutes: Routes = {
  /** `memberIds` selects whose storage is listed, whoever filled it. Without it, it is the account's own. */
  [`GET ${urls.virtualFreezer}`]: ({ store, account, query, temper }) => {
    // The asked ids only narrow the list of permitted owners. An id outside ownersFor therefore
    // adds nothing to the list and causes no error.
    const asked = query.get('memberIds')?.split(',') ?? [account.id]
    const owners = ownersFor(store, account).filter((owner) => asked.includes(owner))
    // All filters run before the paging, so that pages are cut from matching containers only.
    const containers = store
      .all('milkContainers')
      .filter(({ familyId, deletedAt }) => !deletedAt && owners.includes(familyId))
      .filter(({ isConsumed }) => !isConsumed)
      .filter((container) => wasIn(query, container))
      .sort(newestFirst)
    return temper.existingPage(temper.isBare ? containers.map(asUploaded) : containers, query)
  },

  'POST rest/virtualFreezer': (call) => {
    const { store, account, body, temper } = call
    const containers = batch(body, 'milkInventories', isContainer)
    const owners = ownersFor(store, account)
    const accepted = temper.partOf(containers).filter((container) => {
      const known = store.get('milkContainers', container.id)
      // A known container keeps its memberId and familyId, whoever uploads it again. Only a new
      // one takes them from the selected baby.
      const { memberId, familyId } = known ?? newMilkOf(call)
      if (!owners.includes(familyId)) return false
      // Unless the temper is bare, a deletion outlasts a later upload of the same id, so a late
      // entry doesn't bring removed milk back.
      const deletedAt = temper.isBare ? undefined : known?.deletedAt
      store.put('milkContainers', { ...container, memberId, familyId, deletedAt })
      return true
    })
    // Containers that were left out are missing from these ids. If a batch had entries and none
    // was accepted, the reply has code 10.
    const ids = accepted.map(({ id }) => id)
    return temper.idsOnly(taken(ids, containers))
  },

  /** The helpful temper also remembers an id that it never saw: an entry may bring it later. */
  [`DELETE ${urls.virtualFreezer}/inventoryId/{id}`]: (call, id) => {
    const { store, account, temper } = call
    const container = store.get('milkContainers', id)
    if (!container && !temper.isBare) {
      store.put('milkContainers', { ...unseen, ...newMilkOf(call), id, deletedAt: now() })
    }
    // The container was read before the placeholder was stored, so an unknown id is answered with
    // 404 in either case. Deleting twice is a 404 for the bare temper only; otherwise it succeeds
    // again with a new deletedAt.
    const isGone = !container || (temper.isBare && container.deletedAt)
    if (isGone || !ownersFor(store, account).includes(container.familyId)) {
      throw new Refusal(404, 'There is no such container.')
    }
    store.put('milkContainers', { ...container, deletedAt: now() })
    return temper.deleted(id)
  },

  // Removed pumps stay in this list with deleteFlag set. The last index is the highest
  // pumpRecordId among the account's sessions with that pump: 3 and 7 give 7, and no session gives
  // -1.
  [`GET ${urls.pumps}`]: ({ store, account }) => {
    const sessions = store.all('trackings').filter(({ memberId }) => memberId === account.id)
    return {
      pumps: store
        .all('pumps')
        .filter(({ memberId }) => memberId === account.id)
        .map((pump) => ({
          ...pump,
          lastRecordIndex: sessions
            .filter(({ pumpId }) => pumpId === pump.pumpId)
            .reduce((last, { pumpRecordId = -1 }) => Math.max(last, pumpRecordId), -1),
        })),
    }
  },

  [`POST ${urls.pumps}`]: ({ store, account, body, temper }) => {
    const pumps = batch(body, 'pumps', isPump)
    for (const pump of pumps) {
      // The key joins account and pump, so two accounts can register the same pump without sharing
      // a record.
      const id = `${account.id} ${pump.pumpId}`
      // A removed pump that is posted again has been paired again.
      const posted = { ...pump, deleteFlag: false, id, memberId: account.id }
      // Fields that the new post leaves out keep their stored values.
      store.put('pumps', { ...store.get('pumps', id), ...posted })
    }
    const ids = pumps.map(({ pumpId }) => pumpId)
    return temper.anySuccess(taken(ids, pumps))
  },

  [`DELETE ${urls.pump}`]: ({ store, account, temper }, pumpId) => {
    const pump = store.get('pumps', `${account.id} ${pumpId}`)
    const isGone = !pump || (temper.isBare && pump.deleteFlag)
    if (isGone) throw new Refusal(404, 'There is no such pump.')
    store.put('pumps', { ...pump, deleteFlag: true })
    return temper.deleted(pumpId)
  },
}
