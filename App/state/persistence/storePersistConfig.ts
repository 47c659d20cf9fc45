export const storePersistConfig = {
  /** A phone that holds another marker, or none, starts afresh. */
  reducerVersion: '1.0',
  /** Name of the snapshot in the key-value store. */
  key: 'primary',
  /** Version of the snapshot; an older one is migrated. */
  version: 0,
  /** `nav` is about this run of the app only. */
  slices: ['remoteConfig', 'app', 'user', 'home', 'timer'],
  /** Milliseconds from a change to its writing; a crash loses no more than that. */
  delay: 300,
  /**
   * The longest text that is kept of one value: Android can't read back a row of 2 MB. What grows
   * that long is a downloaded list of entries, and those are in the local database as well.
   */
  longestText: 600_000,
} as const
