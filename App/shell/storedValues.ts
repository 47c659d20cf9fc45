/** Single values that the app keeps in the key-value store. */
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'

/** The text stored under a key. A store that can't be read counts as empty, as does a cleared value. */
export async function getStoredText(key: string): Promise<string | null> {
  return (await keyValueStore.getItem(key).catch(() => null)) || null
}

/** For a value that the app can do without: it never rejects, also when the store can't write. */
export function storeText(key: string, text: string): Promise<void> {
  return keyValueStore.setItem(key, text).catch(() => undefined)
}

/** Sets several values and removes those that are null. Rejects when the store can't write. */
export async function changeStoredTexts(
  changes: Record<string, string | number | null>,
): Promise<void> {
  const entries = Object.entries(changes)
  const removed = entries.flatMap(([key, value]) => (value === null ? [key] : []))
  const set = entries.flatMap(([key, value]) =>
    value === null ? [] : [[key, String(value)] as const],
  )
  await Promise.all([
    removed.length > 0 && keyValueStore.multiRemove(removed),
    set.length > 0 && keyValueStore.multiSet(set),
  ])
}

/** The account whose records the phone holds; "" before the first sign-in. */
export async function getStoredUserName(): Promise<string> {
  return (await getStoredText(GlobalConstants.USER_NAME)) ?? ''
}

/** The JSON value stored under a key, for the caller to check; null when there is none. */
export async function getAsyncStorageItem(key: string): Promise<unknown> {
  try {
    return JSON.parse((await keyValueStore.getItem(key)) ?? 'null')
  } catch {
    return null
  }
}

/** False when the value could not be stored. */
export async function setAsyncStorageItem(key: string, value: unknown): Promise<boolean> {
  try {
    await keyValueStore.setItem(key, JSON.stringify(value))
    return true
  } catch {
    return false
  }
}
