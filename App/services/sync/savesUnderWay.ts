/**
 * Entries on their way from a screen to the server. They become records of the phone when the server
 * has answered; if the app ends before that, its next start finds them noted here.
 */
import { crashReports } from '#/platform/crashReports'
import { changeStoredList, readStoredList } from '#/storage/storedList'
import { createTrackedItem, type EntryChange as Entry } from '#/storage/trackings'

const key = 'saves_under_way'

/** The ids of the saves that are still running. Any other note was left by an earlier run of the app. */
const attended = new Set<string>()

const report = (error: unknown) => crashReports.recordError(error, 'Note of a save')

const forget = ({ id }: Entry) =>
  changeStoredList<Entry>(key, (entries) => entries.filter((other) => other.id !== id))

/** Keeps a note of the entry for as long as the save lasts. */
export async function withNoteOf<Result>(
  entry: Entry,
  save: () => Promise<Result>,
): Promise<Result> {
  attended.add(entry.id)
  try {
    // A phone without room for the note may still reach the server.
    await changeStoredList<Entry>(key, (entries) => [...entries, entry]).catch(report)
    return await save()
  } finally {
    await forget(entry).catch(report)
    attended.delete(entry.id)
  }
}

export const isSaveUnderWay = (): boolean => attended.size > 0

/** An earlier run was saving this entry when it ended: `takeOverSaves` is about to store it. */
export async function isLeftOver(id: string): Promise<boolean> {
  const entries = await readStoredList<Entry>(key)
  return !attended.has(id) && entries.some((entry) => entry.id === id)
}

/** Saves what an earlier run left, as if it had been entered offline. */
export async function takeOverSaves(): Promise<void> {
  for (const entry of await readStoredList<Entry>(key)) {
    if (attended.has(entry.id)) continue
    const failure = await createTrackedItem(entry)
    if (!failure) await forget(entry)
  }
}

/** The account is gone, and what it was saving must not come back as a record. */
export async function dropSaves(): Promise<void> {
  await changeStoredList<Entry>(key, () => [])
}
