/** Tells analytics how far the user is on her journey, at most once a day. */
import { now } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { Analytics } from '#/shell/analytics'
import { Constants, GlobalConstants } from '#/shell/constants'
import { oneMinute, timestampOf, toDate } from '#/shell/dates'
import { getStoredText } from '#/shell/storedValues'
import { type AddBaby } from '#/storage/records'

type Baby = Partial<Pick<AddBaby, 'birthday'>> | undefined

const minutesPerDay = 1440

export function getTrimesterName(days: number): string {
  const ahead = Math.abs(days)
  if (ahead > 180) return '1st_trimester_pregnancy'
  if (ahead > 90) return '2nd_trimester_pregnancy'
  return ahead >= 0 ? '3rd_trimester_pregnancy' : 'none'
}

/**
 * Expects whole days since the birth. Day 0 has no stage yet, so the first week begins with day 1.
 */
export function getWeeksName(days: number): string {
  if (days > 180) return '6+_months_after_birth'
  if (days > 28) return '1-6_months_after_birth'
  if (days > 7) return '1-4_weeks_after_birth'
  return days >= 1 ? '0-1_week_after_birth' : 'none'
}

/** As the phone's clock shows it, so that a change to summer time is not counted. */
const clockMinutes = (date: Date) => date.getTime() / oneMinute - date.getTimezoneOffset()

/**
 * Cutting towards zero makes the last hours before the birthday and the first ones after it both
 * day 0. At noon on the day before, -720 / 1440 = -0.5 becomes 0, which is 'none'.
 */
export function stageAt(birthday: string, at: number): string {
  const minutes = clockMinutes(toDate(at)) - clockMinutes(toDate(birthday))
  const days = Math.trunc(minutes / minutesPerDay)
  return days < 0 ? getTrimesterName(days) : getWeeksName(days)
}

/**
 * The time is stored only after the stage was told. Without a birthday nothing is stored, so the
 * first check that has one reports at once.
 */
export async function logBabyPrePostNatal(baby: Baby): Promise<void> {
  if (!baby?.birthday) return
  await new Analytics().setProperty(Constants.JOURNEY_STAGE, stageAt(baby.birthday, now()))
  const time = timestampOf(now())
  await keyValueStore.setItem(GlobalConstants.LAST_UPDATE_TIMESTAMP, time)
}

export async function checkBabyBirth(baby: Baby): Promise<void> {
  const last = await getStoredText(GlobalConstants.LAST_UPDATE_TIMESTAMP)
  // Whole minutes are compared, and the limit itself still counts as recent: 1440 minutes later is
  // silent, 1441 reports again.
  const isRecent = last && Math.trunc((now() - toDate(last).getTime()) / oneMinute) <= minutesPerDay
  if (!isRecent) await logBabyPrePostNatal(baby)
}
