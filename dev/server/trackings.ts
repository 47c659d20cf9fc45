/** Care entries: of the babies that an account looks after, and the mother's own contractions. */
import { now } from '#/platform/clock'
import type {
  ExportRequest,
  HashBatch,
  TrackingIdsRequest,
  TrackingUpload,
} from '#/state/serverRecords'

import { keepSubmission } from './accounts'
import { interfaceUrls as urls } from './config'
import { babiesFor } from './family'
import { isBy, newestFirst, page, taken, wasIn } from './replies'
import { type Call, Refusal, type Routes } from './router'
import { newSecret } from './secrets'
import { batch, parse, shape } from './shapes'
import type { Store } from './store'
import type { Entry } from './tables'
import { day, localTime } from './times'

const hasMembers = shape<TrackingUpload>({
  id: 'string',
  trackingType: 'number',
  trackAt: 'string',
})
const isEntry = (value: unknown): value is TrackingUpload =>
  hasMembers(value) && /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d([+-]\d\d:\d\d|Z)$/.test(value.trackAt)
const isIds = shape<TrackingIdsRequest>({ trackingIds: 'object' })
const isHashes = shape<HashBatch>({ hashes: 'object' })
const isExport = shape<ExportRequest>({
  babyClientId: 'string',
  startDate: 'string',
  endDate: 'string',
  trackingTypes: 'object',
  exportType: 'string',
  exportLanguage: 'string',
  memberIds: 'object',
})

/**
 * An entry shows its milk container as that is now: a pumping entry the one that names it, a feed the
 * one that it came with. With a deleted one, phones would revive it.
 */
function withContainers(store: Store) {
  const filledBy = new Map(store.all('milkContainers').map((each) => [each.createdFrom, each]))
  return (entry: Entry): Entry => {
    const { id, inventory } = entry
    const container = filledBy.get(id) ?? (inventory && store.get('milkContainers', inventory.id))
    if (!container) return entry
    return { ...entry, inventory: container.deletedAt ? null : { ...inventory, ...container } }
  }
}

/** Deleted ones too. */
function entriesFor({ store, account, temper }: Call): Entry[] {
  const babies = new Set(babiesFor(store, account).map(({ id }) => id))
  return store
    .all('trackings')
    .filter(({ isMother, memberId, babyId = '' }) =>
      isMother ? memberId === account.id : babies.has(babyId),
    )
    .map(temper.isBare ? (entry) => entry : withContainers(store))
    .sort(newestFirst)
}

/** Phones ask from the day of their newest entry on, and must hear of older entries deleted since. */
function deletedSince({ query, temper }: Call, { deletedAt = 0 }: Entry): boolean {
  return !temper.isBare && deletedAt > Date.parse(query.get('startDate') ?? '') - day
}

function isAsked(query: URLSearchParams, entry: Entry): boolean {
  const { babyId, trackingType } = entry
  return (
    (query.get('babyId') ?? babyId) === babyId &&
    (query.get('trackingType') ?? String(trackingType)) === String(trackingType) &&
    isBy(query, entry)
  )
}

function currentEntries(call: Call): Entry[] {
  return entriesFor(call).filter(
    (entry) => !entry.deletedAt && wasIn(call.query, entry) && isAsked(call.query, entry),
  )
}

function save(call: Call, isMother: boolean) {
  const { store, account, body, temper } = call
  const babies = new Set(babiesFor(store, account).map(({ id }) => id))
  const mayWrite = ({ babyId = '', memberId, isMother }: Partial<Entry>) =>
    isMother ? memberId === account.id : babies.has(babyId)

  const entries = batch(body, 'trackings', isEntry)
  const accepted = temper.partOf(entries).filter((upload) => {
    const { hash, isDeleted, ...entry } = upload
    const known = store.get('trackings', entry.id)
    const memberId = known?.memberId ?? account.id
    const isOurs = mayWrite({ ...entry, memberId, isMother }) && (!known || mayWrite(known))
    if (!isOurs || (hash && !store.has('hashes', hash))) return false
    // A deletion wins over an edit made elsewhere, and is told once more to whoever made that edit.
    const deletedAt = isDeleted || known?.deletedAt ? now() : undefined
    const isRevived = known?.isRevived || known?.deletedAt !== undefined
    const deletion = temper.isBare ? { isDeleted, isRevived } : { deletedAt }
    const createdAt = known?.createdAt ?? localTime(now())
    store.put('trackings', { ...entry, isMother, memberId, createdAt, ...deletion })
    return true
  })
  return taken(
    accepted.map(({ id }) => id),
    entries,
  )
}

const noSuchEntry = () => new Refusal(404, 'There is no such entry.')

/** The helpful temper also remembers an id that it never saw: its upload may still be on the way. */
function remove(call: Call, id: string, babyId?: string) {
  const { store, account, temper } = call
  const entry = entriesFor(call).find((known) => known.id === id)
  if (temper.isBare && (!entry || entry.deletedAt)) throw noSuchEntry()
  if (entry?.isMother && babyId) throw new Refusal(400, 'A contraction is no entry of a baby.')
  if (entry) {
    store.put('trackings', { ...entry, deletedAt: entry.deletedAt ?? now() })
    return temper.deleted(id)
  }
  const isNew = !store.has('trackings', id)
  if (isNew && (!babyId || babiesFor(store, account).some((baby) => baby.id === babyId))) {
    const time = localTime(now())
    const unseen = { id, babyId, trackingType: 0, trackAt: time, createdAt: time, deletedAt: now() }
    store.put('trackings', { ...unseen, isMother: !babyId, memberId: account.id })
  }
  throw noSuchEntry()
}

export const trackingRoutes: Routes = {
  [`GET ${urls.tracking}`]: (call) =>
    call.temper.page(
      currentEntries(call).filter(({ isMother }) => !isMother),
      call.query,
    ),

  [`GET ${urls.motherTracking}`]: (call) =>
    call.temper.page(
      currentEntries(call).filter(({ isMother }) => isMother),
      call.query,
    ),

  [`GET ${urls.trackingPictures}`]: (call) =>
    page(
      currentEntries(call).filter(({ picture }) => picture),
      call.query,
    ),

  [`GET ${urls.deletedTrackings}`]: (call) =>
    call.temper.existingPage(
      entriesFor(call)
        .filter(({ deletedAt, isRevived }) => deletedAt || isRevived)
        .filter((entry) => wasIn(call.query, entry) || deletedSince(call, entry))
        .filter((entry) => isAsked(call.query, entry)),
      call.query,
    ),

  [`POST ${urls.trackingByIds}`]: (call) => {
    const { trackingIds } = parse(call.body, isIds)
    const found = currentEntries(call).filter(({ id }) => trackingIds.includes(id))
    return { items: call.temper.isBare ? found.filter(({ picture }) => picture) : found }
  },

  [`POST ${urls.tracking}`]: (call) => save(call, false),
  [`POST ${urls.pumpSessionCreate}`]: (call) => save(call, false),
  [`POST ${urls.motherTracking}`]: (call) => save(call, true),
  [`DELETE ${urls.deleteTracking}`]: remove,
  [`DELETE ${urls.deleteMotherTracking}`]: (call, id) => remove(call, id),

  [`POST ${urls.pumpSessionPrepare}`]: ({ store, body }) => {
    const hashes = parse(body, isHashes).hashes.map(newSecret)
    for (const id of hashes) store.put('hashes', { id })
    return { hashes }
  },

  /** Nobody gets an e-mail from here; the request is kept. */
  [`POST ${urls.customerTrackingStats}`]: (call) => {
    parse(call.body, isExport)
    return keepSubmission(call, 'export')
  },
}
