/** Keeps the lists of the prompts about a birth in line with the baby's date. */
import { now } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { formatDate } from '#/shell/dates'
import {
  cancelBCANotifications,
  cancelBdayNotifications,
  checkDaysDiff,
  scheduleBdayNotification,
} from '#/shell/notifications/popupBookkeeping'
import { type AddBaby } from '#/storage/records'

type Baby = Pick<AddBaby, 'babyId' | 'birthday'>

/** The user is asked about a baby that is due within two weeks. */
export async function planBirthPrompt({ babyId, birthday }: Baby): Promise<void> {
  if (!checkDaysDiff(birthday)) return
  const entry = { id: babyId, time: formatDate(now(), 'YYYY-MM-DD HH:mm:ss') }
  await scheduleBdayNotification((entries) =>
    entries.some(({ id }) => id === babyId) ? entries : [...entries, entry],
  )
}

/** The questionnaires were planned from the old date, and are no longer offered. */
export async function replanBirthPrompts(baby: Baby): Promise<void> {
  await cancelBCANotifications(baby.babyId, 'preBca')
  await cancelBCANotifications(baby.babyId, 'postBca')
  await (checkDaysDiff(baby.birthday)
    ? planBirthPrompt(baby)
    : cancelBdayNotifications(baby.babyId))
}

export async function dropBirthPrompt(babyId: string): Promise<void> {
  await cancelBdayNotifications(babyId)
  await keyValueStore.removeItem(GlobalConstants.NEVER_SHOW_BABY_BIRTHDAY_NOTIFICATION)
}
