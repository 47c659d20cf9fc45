/** The small store that the app's native extensions can read as well: the widget, the watch, the voice assistant. */
export interface Preferences {
  get(key: string): Promise<string | null>
  set(key: string, value: string): Promise<void>
  clear(key: string): Promise<void>
}
