/*
 * Edits the durations of a breastfeeding session, the side it ended on and how it went. The stored
 * sides and the picks of the user are kept apart and merged by withPicks at each render, so the
 * rows and the save work from the same durations. A session whose sides add up to nothing brings
 * an alert and isn't saved.
 */
import { useState } from 'react'

import { breastsInRow, EndingSideChoice } from '#/components/entryFields/EndingSideChoice'
import { ExperienceChoice } from '#/components/entryFields/ExperienceChoice'
import { useEntered } from '#/components/useEntered'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { breastfeedingValues } from '#/services/entries/entryValues'
import { useAppRoute } from '#/shell/navigation'

import { type FeedDurations, withPicks } from './duration/durationRules'
import { FeedDurationRows } from './duration/FeedDurationRows'
import { wholeSeconds } from './editRules'
import { EditScreen } from './frame/EditScreen'
import { useEdit } from './frame/useEdit'

export function EditBreastfeedingScreen() {
  const edit = useEdit(useAppRoute<'EditBreastfeedingScreen'>().params)
  const { item, isLocked } = edit
  const stored = { left: wholeSeconds(item.durationLeft), right: wholeSeconds(item.durationRight) }
  // Holds picked durations only. Each new pick first drops an earlier picked total and then adds
  // its own fields: after a total, picking the left side keeps the right side that followed from
  // that total, but not the total itself.
  const [picked, setPicked] = useState<Partial<FeedDurations>>({})
  const durations = withPicks(stored, picked)
  const [lastBreast, setLastBreast] = useEntered(item.lastBreast)
  const [isBadSession, setBadSession] = useEntered(item.isBadSession === true)

  function handleValidations() {
    // Tests the sides and not the total. One side may be 0 as long as the other isn't.
    if (durations.left + durations.right === 0) {
      return void systemAlert.show({ message: t('calendar.timer_alert') })
    }
    // In the second set the stored seconds come after the item, so they replace its raw durations.
    void edit.save(
      breastfeedingValues({ ...durations, lastBreast, isBadSession }),
      breastfeedingValues({ ...item, ...stored }),
    )
  }

  return (
    <EditScreen
      edit={edit}
      name="edit_breastfeeding_screen"
      title={t('stats_breastfeeding.title')}
      textStartTime
      onSave={handleValidations}
    >
      <FeedDurationRows
        durations={durations}
        onChange={(more) => setPicked(({ total, ...sides }) => ({ ...sides, ...more }))}
        isLocked={isLocked}
      />
      <EndingSideChoice
        sides={breastsInRow}
        lastBreast={lastBreast}
        onChange={setLastBreast}
        isLocked={isLocked}
      />
      <ExperienceChoice isBad={isBadSession} onChange={setBadSession} isLocked={isLocked} />
    </EditScreen>
  )
}
