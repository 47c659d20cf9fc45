/**
 * Schedules and withdraws the notices of stored milk. Each operation runs to its end before the next
 * one begins, so that signing out leaves nothing behind of one that was still under way.
 */
import { now } from '#/platform/clock'
import { notifications } from '#/platform/notifications'
import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { toDate } from '#/shell/dates'
import { getStoredText } from '#/shell/storedValues'
import { getStock } from '#/storage/freezer'
import { createQueue } from '#/storage/queue'
import { type VirtualFreezerSchema } from '#/storage/records'
import { changeStoredList, readStoredList } from '#/storage/storedList'

import {
  isNoticeAhead,
  type MilkNotice,
  type MilkNotificationEntry,
  milkNotices,
  noticeBody,
  noticeFireTime,
  noticeTime,
} from './milkRules'
import { checkNotificationPermission, ScheduleLocalNotification } from './scheduler'

const { expired, aboutToExpire } = milkNotices

const enqueue = createQueue()

/** Callers go on whatever becomes of the notices. */
const inTurn = (task: () => Promise<unknown>): Promise<void> =>
  enqueue(task).then(
    () => {},
    (error) => console.warn('The notices of stored milk could not be updated', error),
  )

const isSwitchedOff = async ({ switchKey }: MilkNotice) =>
  (await getStoredText(switchKey)) === 'false'

type Entries = readonly MilkNotificationEntry[]

const changeList = ({ listKey }: MilkNotice, change: (entries: Entries) => Entries) =>
  changeStoredList(listKey, change)

/** The notice that a container should have. */
function dueFor(notice: MilkNotice, container: VirtualFreezerSchema) {
  const expiry = toDate(container.expireAt)
  const [title, body] = [t(notice.titleKey), noticeBody(notice, container)]
  const fireTime = noticeFireTime(notice, expiry)
  return { expiry, title, body, recordId: container.id, fireTime, text: `${title}: ${body}` }
}

type Due = ReturnType<typeof dueFor>

const keyOf = ({ recordId, fireTime, text }: Due | MilkNotificationEntry) =>
  [recordId, fireTime, text].join()

/** Listed before they are scheduled: if the app ends in between, the next run replaces them. */
async function announce(notice: MilkNotice, due: readonly Due[]): Promise<void> {
  if (due.length === 0) return
  const notices = due.map(({ expiry, title, body, ...entry }) => {
    const notifId = String(Math.floor(Math.random() * 1_000_000_000))
    return { expiry, title, body, entry: { ...entry, notifId } }
  })
  const added = notices.map(({ entry }) => entry)
  const earlier = await readStoredList<MilkNotificationEntry>(notice.listKey)
  await changeList(notice, () => [...earlier, ...added.map((entry) => ({ ...entry, text: '' }))])
  for (const { expiry, title, body, entry } of notices) {
    await ScheduleLocalNotification(noticeTime(notice, expiry, now()), title, body, entry.notifId, {
      screen: 'FreezerTrackingScreen',
    })
  }
  await changeList(notice, () => [...earlier, ...added])
}

/** Withdraws every notice that is not among `wanted`, and resolves to the others. */
async function keepOnly(notice: MilkNotice, wanted: readonly Due[]): Promise<Entries> {
  const keys = new Set(wanted.map(keyOf))
  const entries = await readStoredList<MilkNotificationEntry>(notice.listKey)
  const over = entries.filter((entry) => !keys.has(keyOf(entry)))
  if (over.length === 0) return entries
  await Promise.all(over.map(({ notifId }) => notifications.cancel(notifId)))
  return changeList(notice, () => entries.filter((entry) => keys.has(keyOf(entry))))
}

async function matchWithStock(kinds: readonly MilkNotice[]): Promise<void> {
  const userName = await getStoredText(GlobalConstants.USER_NAME)
  const stock = userName ? await getStock(userName) : []
  for (const notice of kinds) {
    const wanted = (await isSwitchedOff(notice)) ? [] : stock.map((each) => dueFor(notice, each))
    const listed = new Set((await keepOnly(notice, wanted)).map(keyOf))
    const missing = wanted
      .filter((due) => !listed.has(keyOf(due)) && isNoticeAhead(notice, due.expiry, now()))
      // Phones take only so many notifications.
      .sort((one, other) => one.expiry.getTime() - other.expiry.getTime())
    // Without the permission nothing is listed, so that it is made up for later.
    if (missing.length > 0 && (await checkNotificationPermission())) await announce(notice, missing)
  }
}

let waitingMatch: Promise<void> | undefined

/**
 * Each container in stock gets one notice of each kind that is switched on and still ahead, and all
 * others go. Calls that come while one waits for its turn share it.
 */
export function matchMilkNotifications(): Promise<void> {
  waitingMatch ??= inTurn(() => {
    waitingMatch = undefined
    return matchWithStock([expired, aboutToExpire])
  })
  return waitingMatch
}

/** When the user has switched on the notices of expired milk. */
export function scheduleFreezer1Notifications(): Promise<void> {
  return inTurn(() => matchWithStock([expired]))
}

/** When the user has switched on the notices of milk about to expire. */
export function scheduleFreezer2Notifications(): Promise<void> {
  return inTurn(() => matchWithStock([aboutToExpire]))
}

/** When the user has switched off the notices of expired milk. */
export function cancelFreezer1Notifications(): Promise<void> {
  return inTurn(() => keepOnly(expired, []))
}

/** When the user has switched off the notices of milk about to expire. */
export function cancelFreezer2Notifications(): Promise<void> {
  return inTurn(() => keepOnly(aboutToExpire, []))
}

/** When the user signs out, or another one signs in. */
export function cancelNotifications(): Promise<void> {
  waitingMatch = undefined
  return inTurn(() => Promise.all([expired, aboutToExpire].map((notice) => keepOnly(notice, []))))
}
