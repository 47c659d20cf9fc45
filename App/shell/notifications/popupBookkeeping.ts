/**
 * Which baby's birth has been asked about, and to whom the confidence questionnaire has been
 * offered. The popups decide what to show; these lists remember.
 */
import { now } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { diffInDays, formatDate } from '#/shell/dates'
import { isRecord } from '#/storage/isRecord'
import { changeStoredList } from '#/storage/storedList'

export interface BirthdayPopupEntry {
  /** `babyId` */
  id: string
  /** From when on the popup may be shown: phone-local "YYYY-MM-DD HH:mm:ss". */
  time: string
}

export interface QuestionnairePopupEntry {
  /** `babyId` */
  id: string
  /** "true" once the offer was answered or is over. */
  completed: 'true' | 'false'
  /** From when on the offer may be shown again: phone-local "YYYY-MM-DD hh:mm A". */
  time: string
}

/** A stored list may hold other things than entries. */
export function isEntryOf(entry: unknown, babyId: string): boolean {
  return isRecord(entry) && entry.id === babyId
}

/** Takes the change in place of a whole list, so that no caller undoes what another one stored meanwhile. */
export async function scheduleBdayNotification(
  change: (entries: readonly BirthdayPopupEntry[]) => readonly BirthdayPopupEntry[],
): Promise<void> {
  // The change takes its place in the list's queue at once, so a cancel called next runs after it.
  await Promise.all([
    keyValueStore.removeItem(GlobalConstants.NEVER_SHOW_BABY_BIRTHDAY_NOTIFICATION),
    changeStoredList(GlobalConstants.SCHEDULED_NOTIFICATIONS, change),
  ])
}

export const birthdayPopupTime = (moment: number) => formatDate(moment, 'YYYY-MM-DD HH:mm:ss')

/** From now on the user may be asked about this baby. One that is listed already keeps its time. */
export function addBirthdayPopup(babyId: string): Promise<void> {
  const added = { id: babyId, time: birthdayPopupTime(now()) }
  return scheduleBdayNotification((entries) =>
    entries.some((entry) => isEntryOf(entry, babyId)) ? entries : [...entries, added],
  )
}

export async function cancelBdayNotifications(babyId: string): Promise<void> {
  await changeStoredList<BirthdayPopupEntry>(GlobalConstants.SCHEDULED_NOTIFICATIONS, (entries) =>
    entries.filter((entry) => !isEntryOf(entry, babyId)),
  )
}

/** Marks the offer before ("preBca") or after the birth as done. */
export async function cancelBCANotifications(
  babyId: string,
  kind: 'preBca' | 'postBca' = 'postBca',
): Promise<void> {
  const key =
    kind === 'preBca'
      ? GlobalConstants.BCA_BEFORE_BIRTH_NOTIFICATION
      : GlobalConstants.BCA_AFTER_BIRTH_NOTIFICATION
  await changeStoredList<QuestionnairePopupEntry>(key, (entries) =>
    entries.map((entry) => (isEntryOf(entry, babyId) ? { ...entry, completed: 'true' } : entry)),
  )
}

/** Calendar days from today to a date "YYYY-MM-DD"; negative when it has passed. */
export function checkDays(date: string, at: number = now()): number {
  // Midnight to midnight can be an hour more or less than whole days.
  return Math.round(diffInDays(formatDate(at, 'YYYY-MM-DD'), date)) + 0
}

/** Whether a date lies 1 to 14 days ahead. */
export function checkDaysDiff(date: string, at: number = now()): boolean {
  const days = checkDays(date, at)
  return days >= 1 && days <= 14
}
