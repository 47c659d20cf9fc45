/** Makes what is pending on the phone the same as what it is to ring for. */
import { deviceLocale } from '#/platform/locale'
import { notifications, type Ring } from '#/platform/notifications'
import { isIos } from '#/platform/os'
import { oneDay, oneHour } from '#/shell/dates'
import {
  type Alert,
  checkNotificationPermission,
  ScheduleLocalNotification,
} from '#/shell/notifications'

/**
 * Phones hold only so many (see `schedule` in the platform). A cancelled one may still count for a
 * moment, and Android gets all of them again at each start. What has no room gets its turn later,
 * since alerts are matched whenever the user comes to the app or leaves it.
 */
const mostPending = isIos ? 60 : 200

/** What repeats comes first, then what rings soonest. */
function withinRoom(alerts: readonly Alert[]): Alert[] {
  const place = ({ ring }: Alert) => ('at' in ring ? ring.at : 0)
  return [...alerts].sort((one, other) => place(one) - place(other)).slice(0, mostPending)
}

/**
 * Unless exact alarms are allowed, Android rings up to an hour late. What is still pending then stays
 * as it is: cancelled it would be lost, and given again it would wait for its next turn.
 */
const lateness = oneHour

function timeSinceTurn(ring: Ring, now: number): number {
  if ('at' in ring) return now - ring.at
  const today = new Date(now).setHours(ring.hour, ring.minute, 0, 0)
  return (now - today + oneDay) % oneDay
}

function mayStillRing({ ring }: Alert, now: number): boolean {
  const time = timeSinceTurn(ring, now)
  return time >= 0 && time < lateness
}

const isAhead = ({ ring }: Alert, now: number) => !('at' in ring) || ring.at > now

/**
 * What the phone was given since the app started, by id. Anything else is given to it again even if
 * it is pending: on Android a forced stop ends the alarms but leaves them listed, and an alarm stays
 * at its moment when the phone comes into another zone or its clock is set back. What may only be
 * late counts as given `until` it should have rung.
 */
const given = new Map<string, { text: string; until: number }>()
let lastTime = 0

/** The next match gives the phone everything again. */
export function forgetGivenAlerts(): void {
  given.clear()
}

export async function matchPhone(alerts: readonly Alert[], now: number): Promise<void> {
  if (now < lastTime) forgetGivenAlerts()
  lastTime = now
  const pending = new Set(await notifications.pendingIds())
  const zone = deviceLocale.timeZone()
  const textOf = (alert: Alert) => JSON.stringify({ ...alert, zone })
  // Of milk that was thawed just now, the old alert for months ahead is still pending, and no late one.
  const isAnother = (alert: Alert) => (given.get(alert.id)?.text ?? textOf(alert)) !== textOf(alert)
  const isLate = (alert: Alert) =>
    pending.has(alert.id) && mayStillRing(alert, now) && !isAnother(alert)
  const wanted = withinRoom(alerts.filter((alert) => isAhead(alert, now) || isLate(alert)))
  const ids = new Set(wanted.map(({ id }) => id))
  for (const id of pending) if (!ids.has(id)) await notifications.cancel(id)

  const isGiven = ({ id }: Alert) => (given.get(id)?.until ?? 0) > now
  for (const alert of wanted) {
    if (isGiven(alert) || !isLate(alert)) continue
    const until = now - timeSinceTurn(alert.ring, now) + lateness
    given.set(alert.id, { text: textOf(alert), until })
  }
  const isRight = (alert: Alert) =>
    pending.has(alert.id) && isGiven(alert) && given.get(alert.id)?.text === textOf(alert)
  const missing = wanted.filter((alert) => isAhead(alert, now) && !isRight(alert))
  if (missing.length === 0 || !(await checkNotificationPermission())) return
  for (const alert of missing) {
    if (!(await ScheduleLocalNotification(alert))) continue
    given.set(alert.id, { text: textOf(alert), until: Infinity })
  }
}
