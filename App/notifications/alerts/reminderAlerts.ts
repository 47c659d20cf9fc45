/** What the phone rings for the reminders. */
import { deviceLocale } from '#/platform/locale'
import { formatDate, type Moment, toDate } from '#/shell/dates'
import { monthsEng } from '#/shell/locale'
import { type Alert } from '#/shell/notifications'
import { readRecords } from '#/storage/reads'
import { type ReminderSchema } from '#/storage/records'

import { asOfNow, dueAt, laterRounds } from '../reminderRules'
import { dailyRings, type Turn } from './dailyRings'

const clockText = (time: Moment) =>
  formatDate(time, deviceLocale.uses24HourClock() ? 'HH:mm' : 'hh:mm A')

/** "Pumping May 10, 2026 , 14:30"; notifications are in English in every language. */
export function reminderText(name: string, time: Moment): string {
  const date = toDate(time)
  const day = `${monthsEng[date.getMonth()]} ${date.getDate()}, ${date.getFullYear()}`
  return `${name} ${day} , ${clockText(date)}`
}

const once = (time: number): Turn => ({ time, ring: { at: time } })

/** By reminder: a countdown that was repeated from its notification, and when it rings next. */
const postponed = new Map<string, { time: string; at: number }>()

/** The stored time keeps the countdown's rhythm; the next alert counts from the press. */
export function postponeAlert(id: string, time: string, at: number): void {
  postponed.set(id, { time, at })
}

function ownTurns(stored: ReminderSchema, now: number): Turn[] {
  const late = postponed.get(stored.id)
  if (late?.time === stored.time && late.at > now) return [once(late.at)]
  const reminder = asOfNow(stored, now)
  return reminder.repeatType ? dailyRings(reminder.time, now) : [once(dueAt(reminder))]
}

function turnsOf(stored: ReminderSchema, now: number, isAway: boolean): Turn[] {
  // While the app is in front, the due check rings every round.
  const rounds = isAway ? laterRounds(asOfNow(stored, now), now) : []
  return [...ownTurns(stored, now), ...rounds.map(once)]
}

/** A reminder can need several alerts: "12", "12/1", "12/2". */
const alertId = (id: string, place: number) => (place === 0 ? id : `${id}/${place}`)

/** The reminder that an alert belongs to. */
export const reminderIdOf = (id: string) => id.replace(/\/\d+$/, '')

/**
 * For every reminder on the phone, those of other accounts too. A countdown rings once a day. While
 * its owner is signed in and `away` from the app, it rings in every round of a day.
 */
export async function reminderAlerts(now: number, away: string): Promise<Alert[]> {
  const reminders = await readRecords('ReminderSchema')
  return reminders.flatMap((reminder) => {
    const { id, reminderName, reminderType, userName } = reminder
    const isAway = away !== '' && userName === away
    return turnsOf(reminder, now, isAway).map(({ time, ring }, place) => ({
      id: alertId(id, place),
      title: 'Reminder',
      // The phone repeats the words too, and a date would be that of the first ring.
      body: 'at' in ring ? reminderText(reminderName, time) : `${reminderName} ${clockText(time)}`,
      ring,
      screen: { screen: 'ReminderScreen', reminderType },
    }))
  })
}
