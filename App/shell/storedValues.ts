/** Single values that the app keeps in the key-value store. */
import { keyValueStore } from '#/platform/keyValueStore'

/** The text stored under a key. A store that can't be read counts as empty, as does a cleared value. */
export async function getStoredText(key: string): Promise<string | null> {
  return (await keyValueStore.getItem(key).catch(() => null)) || null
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
