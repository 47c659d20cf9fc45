/** Which prompts are due, by what the key-value store remembers, and what their answers store. */
import { addDays, dayOf } from '#/components/calendar/days'
import { now } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { formatDate, toDate } from '#/shell/dates'
import {
  addBirthdayPopup,
  type BirthdayPopupEntry,
  birthdayPopupTime,
  cancelBCANotifications,
  cancelBdayNotifications,
  checkDays,
  checkDaysDiff,
  isEntryOf,
  type QuestionnairePopupEntry,
  scheduleBdayNotification,
} from '#/shell/notifications'
import { getStoredText } from '#/shell/storedValues'
import { type AddBaby } from '#/storage/records'
import { changeStoredList, readStoredList } from '#/storage/storedList'

type Baby = Pick<AddBaby, 'babyId' | 'birthday'>

const postponement = 2 * 60 * 60_000

/** Nothing is put off for longer: a later time was noted while the clock was wrong, or in another zone. */
const isPutOff = (until: number) => until > now() && until <= now() + postponement

const isOn = async (key: string) => (await getStoredText(key)) !== 'false'

function withTime<Entry extends object>(entries: readonly Entry[], babyId: string, time: string) {
  return entries.map((entry) => (isEntryOf(entry, babyId) ? { ...entry, time } : entry))
}

const daysOfPause = 2

export async function checkCPPopup(): Promise<boolean> {
  if (!(await isOn(GlobalConstants.CP_POPUP_NOTIF))) return false
  const firstDay = await getStoredText(GlobalConstants.CP_NOTIFICATION_FIREDATE)
  if (firstDay === null) return false
  const daysLeft = checkDays(firstDay)
  return daysLeft <= 0 || daysLeft > daysOfPause
}

/** The personalisation is offered from the day after tomorrow on. */
export function postponeCPPopup(): Promise<void> {
  const firstDay = addDays(dayOf(now()), daysOfPause)
  return keyValueStore.setItem(GlobalConstants.CP_NOTIFICATION_FIREDATE, firstDay)
}

export type ConfidenceKind = 'preBca' | 'postBca'

/** `days` are those from the day of the prompt to the birthday. */
const confidence = {
  preBca: { key: GlobalConstants.BCA_BEFORE_BIRTH_NOTIFICATION, days: 14 },
  postBca: { key: GlobalConstants.BCA_AFTER_BIRTH_NOTIFICATION, days: -14 },
} as const

const confidenceTime = (moment: number) => formatDate(moment, 'YYYY-MM-DD hh:mm A')

function readConfidenceTime(time: string): number {
  const [, day = '', hour, minute, half] = /^(\S+) (\d\d):(\d\d) ([AP])M$/.exec(time) ?? []
  return toDate(day).setHours((Number(hour) % 12) + (half === 'P' ? 12 : 0), Number(minute))
}

/** The baby for which this confidence questionnaire is to be offered now. */
export async function checkBCAPopup(
  kind: ConfidenceKind,
  babies: readonly Baby[],
): Promise<string | undefined> {
  if (!(await isOn(GlobalConstants.BCA_POPUP_NOTIF))) return undefined
  const { key, days } = confidence[kind]
  const entries = await readStoredList<QuestionnairePopupEntry>(key)
  let due: string | undefined
  for (const { babyId, birthday } of babies) {
    const entry = entries.find((each) => isEntryOf(each, babyId))
    if (entry?.completed === 'true') continue
    const daysLeft = checkDays(birthday)
    if (entry && daysLeft < confidence.postBca.days) await cancelBCANotifications(babyId, kind)
    if (daysLeft !== days) continue
    if (!entry) {
      const added = { id: babyId, completed: 'false', time: confidenceTime(now()) }
      await changeStoredList(key, (stored) => [...stored, added])
    }
    if (!entry || !isPutOff(readConfidenceTime(entry.time))) due = babyId
  }
  return due
}

export async function postponeBCAPopup(kind: ConfidenceKind, babyId: string): Promise<void> {
  await changeStoredList<QuestionnairePopupEntry>(confidence[kind].key, (entries) =>
    withTime(entries, babyId, confidenceTime(now() + postponement)),
  )
}

/** The baby of which the user is to be asked now whether it has arrived. */
export async function checkBirthdayPopup<Expected extends Baby>(
  babies: readonly Expected[],
): Promise<Expected | undefined> {
  const baby = babies.find(({ birthday }) => checkDaysDiff(birthday))
  if (!baby || !(await isOn(GlobalConstants.BIRTHDAY_POPUP_NOTIF))) return undefined
  const entries = await readStoredList<BirthdayPopupEntry>(GlobalConstants.SCHEDULED_NOTIFICATIONS)
  const entry = entries.find((each) => isEntryOf(each, baby.babyId))
  if (entry) return isPutOff(toDate(entry.time).getTime()) ? undefined : baby
  await addBirthdayPopup(baby.babyId)
  return baby
}

export function postponeBirthdayPopup(babyId: string): Promise<void> {
  return scheduleBdayNotification((entries) =>
    withTime(entries, babyId, birthdayPopupTime(now() + postponement)),
  )
}

/** For every baby, until the settings switch it on again. */
export async function switchOffBirthdayPopup(babyId: string): Promise<void> {
  await keyValueStore.multiSet([
    [GlobalConstants.NEVER_SHOW_BABY_BIRTHDAY_NOTIFICATION, babyId],
    [GlobalConstants.BIRTHDAY_POPUP_NOTIF, 'false'],
  ])
  await cancelBdayNotifications(babyId)
}
