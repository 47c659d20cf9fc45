/** Makes what is pending on the phone the same as what it is to ring for. */
import { deviceLocale } from '#/platform/locale'
import { notifications } from '#/platform/notifications'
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

/** Milliseconds. Unless exact alarms are allowed, Android rings up to an hour late. */
const lateness = oneHour

function mayStillRing({ ring }: Alert, now: number): boolean {
  if ('at' in ring) return ring.at <= now && now < ring.at + lateness
  const today = new Date(now).setHours(ring.hour, ring.minute, 0, 0)
  return (now - today + oneDay) % oneDay < lateness
}

const isAhead = ({ ring }: Alert, now: number) => !('at' in ring) || ring.at > now

/**
 * The alerts that the phone has, as text by id. Only what was `given` since the app started is certain to
 * ring: on Android a forced stop ends the alarms but leaves them listed, and an alarm stays at its moment
 * when the phone comes into another zone or its clock is set back.
 */
const known = new Map<string, { text: string; isGiven: boolean }>()
let lastTime = 0

/** The next match gives the phone everything again. */
export function forgetGivenAlerts(): void {
  known.clear()
}

export async function matchPhone(alerts: readonly Alert[], now: number): Promise<void> {
  if (now < lastTime) forgetGivenAlerts()
  lastTime = now
  const pending = new Set(await notifications.pendingIds())
  const zone = deviceLocale.timeZone()
  const textOf = (alert: Alert) => JSON.stringify({ ...alert, zone })

  /**
   * Whether the phone has it as it should. What may be ringing late stays too, given or not: cancelled it
   * would be lost, and given again it would wait for its next turn.
   */
  function isRight(alert: Alert): boolean {
    const text = textOf(alert)
    const last = known.get(alert.id) ?? { text, isGiven: false }
    return pending.has(alert.id) && last.text === text && (last.isGiven || mayStillRing(alert, now))
  }
  const isWanted = (alert: Alert) =>
    isAhead(alert, now) || (mayStillRing(alert, now) && isRight(alert))

  const wanted = withinRoom(alerts.filter(isWanted))
  const ids = new Set(wanted.map(({ id }) => id))
  for (const id of pending) if (!ids.has(id)) await notifications.cancel(id)

  const missing: Alert[] = []
  for (const alert of wanted) {
    if (!isRight(alert)) missing.push(alert)
    // Otherwise a change of it within that hour would go unnoticed.
    else if (!known.has(alert.id)) known.set(alert.id, { text: textOf(alert), isGiven: false })
  }
  if (missing.length === 0 || !(await checkNotificationPermission())) return
  for (const alert of missing) {
    if (!(await ScheduleLocalNotification(alert))) continue
    known.set(alert.id, { text: textOf(alert), isGiven: true })
  }
}
