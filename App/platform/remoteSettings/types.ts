/** Texts that the maker can change for all installed apps. */
export interface RemoteSettings {
  /** What a setting is until the maker gives it a value. */
  setDefaults(defaults: Readonly<Record<string, string>>): Promise<void>
  /** Does nothing while the last fetch is no older than so many seconds. */
  fetch(maximumAge: number): Promise<void>
  /** From here on the fetched values are the ones read. Yields whether any of them is new. */
  fetchAndActivate(): Promise<boolean>
  /** "" for a setting that nobody gave a value. */
  getText(name: string): string
}
