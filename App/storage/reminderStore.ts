/** Reminders, which never leave the phone. */
import { type Failure, orFailure } from './failure'
import { readRecords } from './reads'
import { type ReminderSchema, type UserChanges } from './records'
import { deleteRecords, saveLocal, write } from './writes'

export function getReminders(userName: string): Promise<ReminderSchema[]> {
  return readRecords('ReminderSchema', { userName })
}

export function createReminderItem(reminder: ReminderSchema): Promise<Failure | undefined> {
  return orFailure(() => saveLocal('ReminderSchema', [reminder]))
}

/** What the change leaves out stays as it is stored. */
export function updateReminderItem(
  change: UserChanges['ReminderSchema'],
): Promise<Failure | undefined> {
  return orFailure(() => saveLocal('ReminderSchema', [change]), 'error')
}

/** Makes a reminder a repeating one that is next due at `time`. A deleted one is not brought back. */
export function repeatReminderAt(id: string, time: string): Promise<Failure | undefined> {
  const sql = 'UPDATE "ReminderSchema" SET "time" = ?, "repeatType" = 1 WHERE "id" = ?'
  return orFailure(() => write(['ReminderSchema'], [{ sql, params: [time, id] }]), 'error')
}

export function deleteReminder(id: string | number): Promise<Failure | undefined> {
  return orFailure(() => deleteRecords('ReminderSchema', { id: String(id) }))
}
