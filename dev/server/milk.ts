/** Stored milk and registered pumps. */
import { now } from '#/platform/clock'
import type { MilkInventoryUpload, PumpRecord } from '#/state/serverRecords'

import { interfaceUrls as urls } from './config'
import { ownersFor } from './family'
import { confirmed, isBy, newestFirst, page, taken, wasIn } from './replies'
import { type Call, Refusal, type Routes } from './router'
import { batch, shape } from './shapes'
import type { MilkContainer } from './tables'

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
  const selected = store.get('babies', account.mother.currentBabyClientId ?? '')
  return { memberId: account.id, familyId: selected?.memberId ?? account.id }
}

export const milkRoutes: Routes = {
  [`GET ${urls.virtualFreezer}`]: ({ store, account, query }) => {
    const owners = ownersFor(store, account)
    const containers = store
      .all('milkContainers')
      .filter(({ familyId, deletedAt }) => !deletedAt && owners.includes(familyId))
      .filter((container) => wasIn(query, container) && isBy(query, container))
    return page(containers.sort(newestFirst), query)
  },

  'POST rest/virtualFreezer': (call) => {
    const { store, account, body } = call
    const containers = batch(body, 'milkInventories', isContainer)
    const owners = ownersFor(store, account)
    const accepted = containers.filter((container) => {
      const known = store.get('milkContainers', container.id)
      const { memberId, familyId } = known ?? newMilkOf(call)
      if (!owners.includes(familyId)) return false
      const { deletedAt } = known ?? {}
      store.put('milkContainers', { ...container, memberId, familyId, deletedAt })
      return true
    })
    return taken(
      accepted.map(({ id }) => id),
      containers,
    )
  },

  /** Also remembers an id that it never saw: an entry may bring it later. */
  [`DELETE ${urls.virtualFreezer}/inventoryId/{id}`]: (call, id) => {
    const { store, account } = call
    const container = store.get('milkContainers', id)
    if (!container) {
      store.put('milkContainers', { ...unseen, ...newMilkOf(call), id, deletedAt: now() })
    }
    if (!container || !ownersFor(store, account).includes(container.familyId)) {
      throw new Refusal(404, 'There is no such container.')
    }
    store.put('milkContainers', { ...container, deletedAt: now() })
    return confirmed(id)
  },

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

  [`POST ${urls.pumps}`]: ({ store, account, body }) => {
    const pumps = batch(body, 'pumps', isPump)
    for (const pump of pumps) {
      const id = `${account.id} ${pump.pumpId}`
      store.put('pumps', { ...store.get('pumps', id), ...pump, id, memberId: account.id })
    }
    return taken(
      pumps.map(({ pumpId }) => pumpId),
      pumps,
    )
  },

  [`DELETE ${urls.pump}`]: ({ store, account }, pumpId) => {
    const pump = store.get('pumps', `${account.id} ${pumpId}`)
    if (!pump) throw new Refusal(404, 'There is no such pump.')
    store.put('pumps', { ...pump, deleteFlag: true })
    return confirmed(pumpId)
  },
}
