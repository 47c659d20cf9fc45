/** When the two notices of a milk container are due, and what they say. */
import { GlobalConstants } from '#/shell/constants'
import { formatDate, type Moment, toDate } from '#/shell/dates'
import { ContainerType, Location } from '#/shell/entryCodes'
import { type VirtualFreezerSchema } from '#/storage/records'

/** Each kind of notice has its switch in the settings and its list of scheduled notifications. */
export const milkNotices = {
  expired: {
    switchKey: GlobalConstants.MILK_EXPIRE_NOTIF,
    listKey: GlobalConstants.VIRTUAL_FREEZER1_NOTIFS,
    titleKey: 'virtual_freezer.notification_title2',
    ending: "just expired. Please don't use it anymore for feeding. Dispose of or repurpose it.",
    daysBefore: 0,
  },
  aboutToExpire: {
    switchKey: GlobalConstants.MILK_ABOUT_TO_EXPIRE_NOTIF,
    listKey: GlobalConstants.VIRTUAL_FREEZER2_NOTIFS,
    titleKey: 'virtual_freezer.notification_title3',
    ending: 'is about to expire tomorrow. Make sure to use it today to avoid wasting it!',
    daysBefore: 1,
  },
} as const

export type MilkNotice = (typeof milkNotices)[keyof typeof milkNotices]

/** Tells which notification belongs to which container. */
export interface MilkNotificationEntry {
  recordId: string
  notifId: string
  /** Phone-local "YYYY-MM-DD HH:mm:ss". */
  fireTime: string
  /** What it says; "" until the phone has taken it. One that would now read otherwise is replaced. */
  text: string
}

const wholeSecond = (moment: number) => Math.floor(moment / 1000) * 1000

/** Seconds from now to a target, in whole minutes; negative when it has passed. */
export function diffInSecs(target: Moment, now: number): number {
  return Math.trunc((toDate(target).getTime() - wholeSecond(now)) / 60_000) * 60 + 0
}

/** The day of a notice is counted by the calendar, so that "tomorrow" holds over a clock change. */
function noticeDate({ daysBefore }: MilkNotice, expiry: Date): Date {
  const date = new Date(expiry)
  date.setDate(date.getDate() - daysBefore)
  return date
}

export function noticeFireTime(notice: MilkNotice, expiry: Date): string {
  return formatDate(noticeDate(notice, expiry), 'YYYY-MM-DD HH:mm:ss')
}

function noticeTarget(notice: MilkNotice, expiry: Date): Date {
  const target = noticeDate(notice, expiry)
  if (notice.daysBefore > 0) target.setSeconds(0, 0)
  return target
}

/** Up to a minute before its target and never after it; in the past when the notice comes too late. */
export function noticeTime(notice: MilkNotice, expiry: Date, now: number): number {
  const target = noticeTarget(notice, expiry)
  const delay = diffInSecs(target, now)
  return delay > 0 ? wholeSecond(now) + delay * 1000 : target.getTime()
}

/** Whether a container found in the freezer still gets the notice. */
export function isNoticeAhead(notice: MilkNotice, expiry: Date, now: number): boolean {
  return notice.daysBefore > 0
    ? diffInSecs(noticeTarget(notice, expiry), now) > 0
    : expiry.getTime() > now
}

type LabelledContainer = Pick<VirtualFreezerSchema, 'containerType' | 'number' | 'location'>

/** In English in every language. */
export function noticeBody(
  notice: MilkNotice,
  { containerType, number, location }: LabelledContainer,
): string {
  const container = containerType === ContainerType.bottle ? 'bottle' : 'bag'
  const place = location === Location.fridge ? 'fridge' : 'freezer'
  return `The ${container} no.${number} stored in the ${place} ${notice.ending}`
}
