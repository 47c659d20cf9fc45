/**
 * Stories in which people change the same things on several phones. What each was told is saved has to
 * be there in the end. To add one, write a line into the file of its subject; its name says who does what.
 */
import { accountStories } from './accounts'
import { entryStories } from './entries'
import { familyStories } from './family'
import { milkStories } from './milk'
import { profileStories } from './profile'
import { pumpStories } from './pumps'
import { sessionStories } from './sessions'
import { type Stage } from './stage'

export const stories: Record<string, (stage: Stage) => Promise<void>> = {
  ...entryStories,
  ...milkStories,
  ...familyStories,
  ...profileStories,
  ...pumpStories,
  ...sessionStories,
  ...accountStories,
}
