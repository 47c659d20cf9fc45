import { InCurrentLanguage } from '#/i18n'

import { Prompts } from './Prompts'
import { ReminderDueDialog } from './ReminderDueDialog'

/** What the app brings up by itself while a user is signed in. The first checks come after a period. */
export function NotificationPopups() {
  return (
    <InCurrentLanguage>
      <Prompts />
      <ReminderDueDialog />
    </InCurrentLanguage>
  )
}
