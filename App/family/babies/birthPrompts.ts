/** Keeps the lists of the prompts about a birth in line with the baby's date. */
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import {
  addBirthdayPopup,
  cancelBCANotifications,
  cancelBdayNotifications,
  checkDaysDiff,
} from '#/shell/notifications/popupBookkeeping'
import { type AddBaby } from '#/storage/records'

type Baby = Pick<AddBaby, 'babyId' | 'birthday'>

/** The user is asked about a baby that is due within two weeks. */
export async function planBirthPrompt({ babyId, birthday }: Baby): Promise<void> {
  if (checkDaysDiff(birthday)) await addBirthdayPopup(babyId)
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
