/** The phone's persistent store of texts. Calls take effect in the order in which they are made. */
export interface KeyValueStore {
  getItem(key: string): Promise<string | null>
  setItem(key: string, value: string): Promise<void>
  removeItem(key: string): Promise<void>
  multiSet(entries: readonly (readonly [key: string, value: string])[]): Promise<void>
  multiRemove(keys: readonly string[]): Promise<void>
}
