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
import { createQueue } from '#/storage/queue'
import { readRecords } from '#/storage/reads'
import { type VirtualFreezerSchema } from '#/storage/records'
import { changeStoredList, readStoredList } from '#/storage/storedList'

import {
  expiryFromNow,
  isNoticeAhead,
  type MilkNotice,
  type MilkNotificationEntry,
  milkNotices,
  noticeBody,
  noticeEntry,
  noticeTime,
} from './milkRules'
import { ScheduleLocalNotification } from './scheduler'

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

type Container = Pick<
  VirtualFreezerSchema,
  'id' | 'expireAt' | 'isConsumed' | 'containerType' | 'number' | 'location'
>

interface Due {
  container: Container
  expiry: Date
}

/** Lists the notices of the given containers, and schedules those of milk that is still there. */
async function announce(notice: MilkNotice, due: readonly Due[]): Promise<void> {
  const listed = due.map((item) => {
    const id = String(Math.floor(Math.random() * 1_000_000_000))
    return { ...item, entry: noticeEntry(notice, item.container.id, id, item.expiry) }
  })
  await changeStoredList<MilkNotificationEntry>(notice.listKey, (entries) => [
    ...entries,
    ...listed.map(({ entry }) => entry),
  ])
  await Promise.all(
    listed
      .filter(({ container }) => !container.isConsumed)
      .map(({ container, expiry, entry }) =>
        ScheduleLocalNotification(
          noticeTime(notice, expiry, now()),
          t(notice.titleKey),
          noticeBody(notice, container),
          entry.notifId,
          { screen: 'FreezerTrackingScreen' },
        ),
      ),
  )
}

async function withdraw(
  notice: MilkNotice,
  isOver: (entry: MilkNotificationEntry) => boolean,
): Promise<void> {
  const withdrawn: MilkNotificationEntry[] = []
  await changeStoredList<MilkNotificationEntry>(notice.listKey, (entries) => {
    withdrawn.push(...entries.filter(isOver))
    return entries.filter((entry) => !isOver(entry))
  })
  await Promise.all(withdrawn.map(({ notifId }) => notifications.cancel(notifId)))
}

/** For a container just stored or moved. Without its own expiry, that is counted from now. */
export function milkExpiredNotification(container: Container, hasExpiry = true): Promise<void> {
  const expiry = hasExpiry ? toDate(container.expireAt) : expiryFromNow(container.location, now())
  return inTurn(() =>
    Promise.all(
      [expired, aboutToExpire].map(async (notice) => {
        if (!(await isSwitchedOff(notice))) await announce(notice, [{ container, expiry }])
      }),
    ),
  )
}

/** Without any notice listed, announces the user's whole stock; else only drops what was used up. */
async function matchWithStock(notice: MilkNotice): Promise<void> {
  if (await isSwitchedOff(notice)) return
  const userId = await getStoredText(GlobalConstants.USER_NAME)
  const stock = userId ? await readRecords('VirtualFreezerSchema', { userId }) : []
  const entries = await readStoredList(notice.listKey)
  if (entries.length > 0) {
    const consumed = new Set(stock.filter((item) => item.isConsumed).map((item) => item.id))
    await withdraw(notice, ({ recordId }) => consumed.has(recordId))
    return
  }
  const due = stock
    .map((container) => ({ container, expiry: toDate(container.expireAt) }))
    .filter(({ expiry }) => isNoticeAhead(notice, expiry, now()))
  await announce(notice, due)
}

/** The notices of expired milk. */
export function scheduleFreezer1Notifications(): Promise<void> {
  return inTurn(() => matchWithStock(expired))
}

/** The notices of milk about to expire. */
export function scheduleFreezer2Notifications(): Promise<void> {
  return inTurn(() => matchWithStock(aboutToExpire))
}

/** When the user switches off the notices of expired milk. */
export function cancelFreezer1Notifications(): Promise<void> {
  return inTurn(() => withdraw(expired, () => true))
}

/** When the user switches off the notices of milk about to expire. */
export function cancelFreezer2Notifications(): Promise<void> {
  return inTurn(() => withdraw(aboutToExpire, () => true))
}

const cancelBoth = (isOver: (entry: MilkNotificationEntry) => boolean) =>
  inTurn(() => Promise.all([expired, aboutToExpire].map((notice) => withdraw(notice, isOver))))

/** When a container is used, moved or deleted. */
export function cancelContainerNotifications(containerId: string): Promise<void> {
  return cancelBoth(({ recordId }) => recordId === containerId)
}

/** When the user signs out, or another one signs in. */
export function cancelNotifications(): Promise<void> {
  return cancelBoth(() => true)
}
