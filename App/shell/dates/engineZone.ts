/**
 * The phones' engine learns the phone's time zone as the script starts, and no other after it. So after
 * a flight `Date` goes on in the old zone, until the script is restarted (shell/root/TimeZoneChange.tsx).
 */
import { deviceLocale } from '#/platform/locale'

let known: string | undefined

/** For the start of the script. */
export function noteEngineZone(): void {
  known = deviceLocale.timeZone()
}

/** The name of the phone's zone, if it isn't the one in which `Date` reckons. */
export function findNewZone(): string | undefined {
  const zone = deviceLocale.timeZone()
  return known === undefined || zone === known ? undefined : zone
}
