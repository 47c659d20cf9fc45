/** The scenes of pump tutorials whose download has begun. Their files say how far it got. */
import { type Failure, orFailure } from './failure'
import { readRecords } from './reads'
import { type TutorialsSchema } from './records'
import { deleteRecords, saveLocal } from './writes'

type Selection = Pick<TutorialsSchema, 'pumpName' | 'locale'> & { chaptersId?: string }

export function getStoredTutorials(selection: Selection): Promise<TutorialsSchema[]> {
  return readRecords('TutorialsSchema', selection)
}

export function saveTutorials(rows: readonly TutorialsSchema[]): Promise<Failure | undefined> {
  return orFailure(() => saveLocal('TutorialsSchema', rows), 'error')
}

/** In every locale, as they share the chapter's folder. */
export function deleteTutorialsItem(
  pumpName: string,
  chaptersId: string,
): Promise<Failure | undefined> {
  return orFailure(() => deleteRecords('TutorialsSchema', { pumpName, chaptersId }))
}
