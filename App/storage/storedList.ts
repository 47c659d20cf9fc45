/**
 * Lists that are kept as JSON under a key of the key-value store. Changes of one list run one after
 * another, so that none is lost between another's reading and writing.
 */
import { now } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'

import { createQueue } from './queue'

const queues = new Map<string, ReturnType<typeof createQueue>>()

function queueOf(key: string) {
  const queue = queues.get(key) ?? createQueue()
  queues.set(key, queue)
  return queue
}

/** Nothing when the text isn't a list. A missing or cleared entry is an empty one. */
function parse<Item>(text: string | null): Item[] | undefined {
  if (!text) return []
  try {
    const value: unknown = JSON.parse(text)
    return Array.isArray(value) ? value : undefined
  } catch {
    return undefined
  }
}

/**
 * Stores what `change` makes of the list, and resolves to it. What can't be read as a list counts as
 * an empty one; the text is kept under another key.
 */
export function changeStoredList<Item>(
  key: string,
  change: (items: readonly Item[]) => readonly Item[],
): Promise<readonly Item[]> {
  return queueOf(key)(async () => {
    const text = await keyValueStore.getItem(key)
    const items = parse<Item>(text)
    if (!items && text) await keyValueStore.setItem(`${key}.unreadable-${now()}`, text)
    const changed = change(items ?? [])
    await keyValueStore.setItem(key, JSON.stringify(changed))
    return changed
  })
}

/** The list as the changes made so far leave it. */
export function readStoredList<Item>(key: string): Promise<readonly Item[]> {
  return queueOf(key)(async () => parse<Item>(await keyValueStore.getItem(key)) ?? [])
}
