/** The phone's persistent store of texts. Calls take effect in the order in which they are made. */
export interface KeyValueStore {
  getItem(key: string): Promise<string | null>
  setItem(key: string, value: string): Promise<void>
  removeItem(key: string): Promise<void>
  /** The texts in the order of the keys. Rejects when one of them can't be read. */
  multiGet(keys: readonly string[]): Promise<(string | null)[]>
  /** May reject because of a single entry, and then store any of the others or none. */
  multiSet(entries: readonly (readonly [key: string, value: string])[]): Promise<void>
  multiRemove(keys: readonly string[]): Promise<void>
}
