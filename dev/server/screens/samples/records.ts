import type { Tracking } from '#/storage/records'

import type { Store } from '../../store'

/** The entries of Nora's family that have these properties, the newest first. */
export function entriesOfNora<Entry extends Tracking = Tracking>(
  store: Store,
  wanted: Partial<Entry>,
): Entry[] {
  const containers = store.all('milkContainers').filter(({ deletedAt }) => !deletedAt)
  const entries = store
    .all('trackings')
    .filter(({ memberId, deletedAt }) => ['nora', 'jonas'].includes(memberId) && !deletedAt)
    .filter((each) =>
      Object.entries(wanted).every(([name, value]) => (Reflect.get(each, name) ?? false) === value),
    )
    .sort((a, b) => Date.parse(b.trackAt) - Date.parse(a.trackAt))
    .map((entry) => ({
      ...entry,
      inventory: containers.find(({ createdFrom }) => createdFrom === entry.id),
    }))
  // As they travel in an address. The screens get along without the properties that only a phone adds.
  return JSON.parse(JSON.stringify(entries))
}
