import { useState } from 'react'

import { EndingSideChoice } from '#/components/entryFields/EndingSideChoice'
import { ExperienceChoice } from '#/components/entryFields/ExperienceChoice'
import { useEntered } from '#/components/useEntered'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { useAppRoute } from '#/shell/navigation'

import { type FeedDurations, withPicks } from './duration/durationRules'
import { FeedDurationRows } from './duration/FeedDurationRows'
import { editedFeed, wholeSeconds } from './editRules'
import { EditScreen } from './frame/EditScreen'
import { useEdit } from './frame/useEdit'

const sides = ['left', 'right'] as const

export function EditBreastfeedingScreen() {
  const edit = useEdit(useAppRoute<'EditBreastfeedingScreen'>().params)
  const { item, isLocked } = edit
  const stored = { left: wholeSeconds(item.durationLeft), right: wholeSeconds(item.durationRight) }
  const [picked, setPicked] = useState<Partial<FeedDurations>>({})
  const durations = withPicks(stored, picked)
  const [lastBreast, setLastBreast] = useEntered(item.lastBreast)
  const [isBadSession, setBadSession] = useEntered(item.isBadSession === true)

  function handleValidations() {
    if (durations.left + durations.right === 0) {
      return void systemAlert.show({ message: t('calendar.timer_alert') })
    }
    void edit.save(
      editedFeed({ ...durations, lastBreast, isBadSession }),
      editedFeed({ ...stored, lastBreast: item.lastBreast, isBadSession: item.isBadSession }),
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
        sides={sides}
        lastBreast={lastBreast}
        onChange={setLastBreast}
        isLocked={isLocked}
      />
      <ExperienceChoice isBad={isBadSession} onChange={setBadSession} isLocked={isLocked} />
    </EditScreen>
  )
}
