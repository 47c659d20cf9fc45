/*
 * Implements the store on the browser's `localStorage`, which works synchronously, so calls take
 * effect in the order in which they are made.
 */
import { type KeyValueStore } from './types'

export type { KeyValueStore }

/** Keeps the app's entries apart from what else the page's origin stores. */
const prefix = 'kv:'

export const keyValueStore: KeyValueStore = {
  async getItem(key) {
    return localStorage.getItem(prefix + key)
  },
  async setItem(key, value) {
    localStorage.setItem(prefix + key, value)
  },
  async removeItem(key) {
    localStorage.removeItem(prefix + key)
  },
  async multiGet(keys) {
    return keys.map((key) => localStorage.getItem(prefix + key))
  },
  async multiSet(entries) {
    // When one entry throws, as on a full store, the earlier ones stay written and the later ones
    // are skipped.
    for (const [key, value] of entries) localStorage.setItem(prefix + key, value)
  },
  async multiRemove(keys) {
    for (const key of keys) localStorage.removeItem(prefix + key)
  },
}
