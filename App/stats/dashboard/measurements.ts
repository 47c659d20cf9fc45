import { type Tracking } from '#/storage/records'

export interface ServerMeasurements {
  entries: readonly Tracking[]
  /** Whether an entry was saved or removed on this phone after the server was asked. */
  hasChanged: (id: string) => boolean
}

/**
 * The points of the WHO chart: the server's entries, with what the user has since added, changed and
 * deleted. `stored` includes deletions that wait to be sent. Without an answer, or with an empty one,
 * they are the phone's own.
 */
export function measurementsToShow(
  stored: readonly Tracking[],
  server: ServerMeasurements | undefined,
): Tracking[] {
  if (!server?.entries.length) return stored.filter(({ isDeleted }) => !isDeleted)
  const { entries, hasChanged } = server
  const newer = stored.filter(({ id, isSync, isDeleted }) => !isSync || isDeleted || hasChanged(id))
  const isOutdated = (id: string) => hasChanged(id) || newer.some((entry) => entry.id === id)
  return [...newer, ...entries.filter(({ id }) => !isOutdated(id))].filter(
    ({ isDeleted }) => !isDeleted,
  )
}
