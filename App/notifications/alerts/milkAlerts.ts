/** When the phone tells of stored milk that expires, and what it says. */
import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { toDate } from '#/shell/dates'
import { ContainerType, Location } from '#/shell/entryCodes'
import { type Alert } from '#/shell/notifications'
import { getStoredText } from '#/shell/storedValues'
import { getStock } from '#/storage/freezer'
import { type VirtualFreezerSchema } from '#/storage/records'

/** Each container in stock gets both, unless the settings switch one off. */
const notices = [
  {
    name: 'expired',
    switchKey: GlobalConstants.MILK_EXPIRE_NOTIF,
    titleKey: 'virtual_freezer.notification_title2',
    ending: "just expired. Please don't use it anymore for feeding. Dispose of or repurpose it.",
    daysBefore: 0,
  },
  {
    name: 'aboutToExpire',
    switchKey: GlobalConstants.MILK_ABOUT_TO_EXPIRE_NOTIF,
    titleKey: 'virtual_freezer.notification_title3',
    ending: 'is about to expire tomorrow. Make sure to use it today to avoid wasting it!',
    daysBefore: 1,
  },
] as const

type Notice = (typeof notices)[number]

/** On the whole minute. The day before is that of the calendar, so "tomorrow" holds over a clock change. */
function noticeTime({ daysBefore }: Notice, expireAt: string): number {
  const date = toDate(expireAt)
  date.setDate(date.getDate() - daysBefore)
  return date.setSeconds(0, 0)
}

/** In English in every language. */
function noticeBody(
  { ending }: Notice,
  { containerType, number, location }: VirtualFreezerSchema,
): string {
  const container = containerType === ContainerType.bottle ? 'bottle' : 'bag'
  const place = location === Location.fridge ? 'fridge' : 'freezer'
  return `The ${container} no.${number} stored in the ${place} ${ending}`
}

const isOn = async ({ switchKey }: Notice) => (await getStoredText(switchKey)) !== 'false'

export async function milkAlerts(user: string): Promise<Alert[]> {
  const stock = user ? await getStock(user) : []
  const alerts: Alert[] = []
  for (const notice of notices) {
    if (!(await isOn(notice))) continue
    for (const container of stock) {
      alerts.push({
        id: `${container.id} ${notice.name}`,
        title: t(notice.titleKey),
        body: noticeBody(notice, container),
        ring: { at: noticeTime(notice, container.expireAt) },
        screen: { screen: 'FreezerTrackingScreen' },
      })
    }
  }
  return alerts
}
