/** What the editor holds, and the reminder that a save makes of it. */
import { type WallTime, wallTimeOf } from '#/components/timeEntry/wallTime'
import { timestampOf, toDate } from '#/shell/dates'
import { type SpokenReminder } from '#/shell/navigation/routes'
import { type ReminderSchema } from '#/storage/records'

import { dueAt, durationOf, isCountdown } from '../reminderRules'

interface Wheel {
  hours: number
  mins: number
}

export interface ReminderForm extends Pick<
  ReminderSchema,
  'category' | 'type' | 'description' | 'countdownHours' | 'countdownMinutes'
> {
  isCountdown: boolean
  fixedTime: WallTime
  repeatsDaily: boolean
  /** A visit to the fixed time clears the countdown; the wheel stays, and brings it back. */
  wheel: Wheel
  /** A spoken countdown has no end yet: it runs from the save. */
  countdownEnd: number | 'afterSave'
}

export function initReminder(now: number): ReminderForm {
  return {
    category: 0,
    type: '',
    description: '',
    isCountdown: false,
    fixedTime: wallTimeOf(now),
    repeatsDaily: false,
    countdownHours: 0,
    countdownMinutes: 0,
    wheel: { hours: 0, mins: 0 },
    countdownEnd: now,
  }
}

const wholeNumber = (spoken: string | number | undefined) =>
  Math.max(parseInt(String(spoken), 10) || 0, 0)

export function applyVoicePrefill(form: ReminderForm, spoken: SpokenReminder): ReminderForm {
  const named = { ...form, category: wholeNumber(spoken.category), type: spoken.type ?? '' }
  if (!isCountdown(spoken)) {
    const fixedTime = wallTimeOf(spoken.time ?? '') || form.fixedTime
    return { ...named, fixedTime, repeatsDaily: String(spoken.repeatType) === 'true' }
  }
  // "In 90 minutes" is more than the wheel of minutes holds.
  const total = wholeNumber(spoken.countdownHours) * 60 + wholeNumber(spoken.countdownMinutes)
  const [hours, mins] = [Math.floor(total / 60), total % 60]
  return {
    ...named,
    isCountdown: true,
    countdownHours: hours,
    countdownMinutes: mins,
    wheel: { hours: hours % 24, mins },
    countdownEnd: 'afterSave',
  }
}

/** Its time has to be written as this phone's clock shows it. */
export function loadSavedInfo(reminder: ReminderSchema): ReminderForm {
  const { category, type, description, countdownHours, countdownMinutes } = reminder
  return {
    category,
    type,
    description,
    isCountdown: isCountdown(reminder),
    fixedTime: reminder.time.slice(0, 16),
    repeatsDaily: reminder.repeatType,
    countdownHours,
    countdownMinutes,
    wheel: { hours: countdownHours % 24, mins: countdownMinutes },
    countdownEnd: dueAt(reminder),
  }
}

export function withMode(form: ReminderForm, isCountdown: boolean): ReminderForm {
  if (isCountdown === form.isCountdown) return form
  const { hours, mins } = isCountdown ? form.wheel : { hours: 0, mins: 0 }
  return { ...form, isCountdown, countdownHours: hours, countdownMinutes: mins }
}

/** The countdown runs from the last move of the wheel. */
export function withWheel(form: ReminderForm, { hours, mins }: Wheel, now: number): ReminderForm {
  const countdown = { countdownHours: hours, countdownMinutes: mins }
  const countdownEnd = form.countdownEnd === 'afterSave' ? 'afterSave' : now + durationOf(countdown)
  return { ...form, ...countdown, wheel: { hours, mins }, countdownEnd }
}

export function hasSubject({ category, description }: ReminderForm): boolean {
  return category !== 0 || description.trim() !== ''
}

export const reminderTypeOf = (form: ReminderForm) => (form.isCountdown ? 'Countdown' : 'FixedTime')

export type ReminderContent = Omit<ReminderSchema, 'id' | 'userName'>

/** Nothing for an empty countdown, or a fixed time that is not ahead. */
export function toReminder(form: ReminderForm, now: number): ReminderContent | undefined {
  const { category, type, description, countdownHours, countdownMinutes, countdownEnd } = form
  const fixedTime = toDate(form.fixedTime).getTime()
  const isValid = form.isCountdown ? durationOf(form) > 0 : fixedTime > now
  if (!isValid) return undefined
  const end = countdownEnd === 'afterSave' ? now + durationOf(form) : countdownEnd
  return {
    reminderName: description.trim() || type,
    category,
    type,
    description,
    reminderType: reminderTypeOf(form),
    time: timestampOf(form.isCountdown ? end : fixedTime),
    repeatType: form.isCountdown || form.repeatsDaily,
    countdownHours,
    countdownMinutes,
  }
}
