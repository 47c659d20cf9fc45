/** What the phone is set to. Every call asks anew, since the user can change it while the app runs. */
export interface DeviceLocale {
  /** The preferred languages with their regions ("en-US"), the first one first. */
  languages(): readonly string[]
  /** The IANA name of the time zone ("Europe/Zurich"). */
  timeZone(): string
  uses24HourClock(): boolean
}
