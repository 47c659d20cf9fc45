/** Folders of the cache where the user's files pass on their way into the app or out of it. */
import { pathIn } from './paths'

/** The path of a file that is made only to be shared. */
export const pathForSharing = (...names: string[]) => pathIn('cache', 'Outgoing', ...names)

/** The originals and smaller copies that the picker's libraries leave, and what was shared. */
export const pictureCopies = [
  pathIn('cache', 'ImagePicker'),
  pathIn('cache', 'ImageManipulator'),
  pathForSharing(),
]

/** Spreadsheets that other apps have handed over; named in `InboxActivity.kt`. */
export const receivedFiles = pathIn('cache', 'shared')
