/**
 * Schedules and withdraws the notices of stored milk. Each operation runs to its end before the next
 * one begins, so that signing out leaves nothing behind of one that was still under way.
 */
import { now } from '#/platform/clock'
import { notifications } from '#/platform/notifications'
import { isAndroid } from '#/platform/os'
import { t } from '#/i18n'
import { toDate } from '#/shell/dates'
import { getStoredText, getStoredUserName } from '#/shell/storedValues'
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
import {
  checkNotificationPermission,
  newNotificationId,
  ScheduleLocalNotification,
} from './scheduler'

const { expired, aboutToExpire } = milkNotices
const kinds = [expired, aboutToExpire]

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
  const text = `${title}: ${body}`
  return { notice, expiry, title, body, recordId: container.id, fireTime, text }
}

type Due = ReturnType<typeof dueFor>

/** Sorts by time. */
const keyOf = ({ recordId, fireTime, text }: Due | MilkNotificationEntry) =>
  [fireTime, recordId, text].join()

/** Listed before they are scheduled: if the app ends in between, the next run replaces them. */
async function announce(notice: MilkNotice, due: readonly Due[]): Promise<void> {
  if (due.length === 0) return
  const notices = due.map(({ expiry, title, body, recordId, fireTime, text }) => {
    const notifId = newNotificationId()
    return { expiry, title, body, entry: { recordId, notifId, fireTime, text } }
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

/**
 * A phone holds only so many pending notifications: iOS 64, dropping the others, and Android about 500,
 * refusing the others. Milk leaves the rest to the reminders. Later notices get their turn as the
 * earlier ones pass, since the stock is matched whenever the user comes to the app.
 */
const mostPending = isAndroid ? 300 : 36

async function matchWithStock(): Promise<void> {
  const userName = await getStoredUserName()
  const stock = userName ? await getStock(userName) : []
  const all: Due[] = []
  for (const notice of kinds) {
    if (!(await isSwitchedOff(notice))) all.push(...stock.map((each) => dueFor(notice, each)))
  }
  const ahead = all
    .filter(({ notice, expiry }) => isNoticeAhead(notice, expiry, now()))
    .sort((one, other) => (keyOf(one) < keyOf(other) ? -1 : 1))
  const soonest = ahead.slice(0, mostPending)
  const tooLate = new Set(ahead.slice(mostPending))

  // Room is made in both lists before either gets more. A notice in its last minute stays.
  const listed = new Set<string>()
  for (const notice of kinds) {
    const wanted = all.filter((due) => due.notice === notice && !tooLate.has(due))
    for (const entry of await keepOnly(notice, wanted)) listed.add(keyOf(entry))
  }
  const missing = soonest.filter((due) => !listed.has(keyOf(due)))
  // Without the permission nothing is listed, so that it is made up for later.
  if (missing.length === 0 || !(await checkNotificationPermission())) return
  for (const notice of kinds) {
    await announce(
      notice,
      missing.filter((due) => due.notice === notice),
    )
  }
}

let waitingMatch: Promise<void> | undefined

/**
 * Each container in stock gets one notice of each kind that is switched on and still ahead, as far
 * as the phone has room, and all others go. Calls that come while one waits for its turn share it.
 */
export function matchMilkNotifications(): Promise<void> {
  waitingMatch ??= inTurn(() => {
    waitingMatch = undefined
    return matchWithStock()
  })
  return waitingMatch
}

/** When the user has switched on the notices of expired milk. */
export function scheduleFreezer1Notifications(): Promise<void> {
  return inTurn(matchWithStock)
}

/** When the user has switched on the notices of milk about to expire. */
export function scheduleFreezer2Notifications(): Promise<void> {
  return inTurn(matchWithStock)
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
  return inTurn(() => Promise.all(kinds.map((notice) => keepOnly(notice, []))))
}
