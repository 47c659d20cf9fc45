/*
 * Shows what a save is waiting for or why it failed, by reading the state that `useEntrySave`
 * returns.
 */
import { EntryBabyModal } from '#/components/babyChoice'
import { ErrorDialog } from '#/components/dialog'
import { t } from '#/i18n'

import { type useEntrySave } from './useEntrySave'

export type Saving = Omit<ReturnType<typeof useEntrySave>, 'save'>

/** What the save of an entry has to ask or to say. */
export function EntryDialogs({ saving }: { saving: Saving }) {
  // Closing the question ends the save as `notSaved`, which sets no `problem`, so no error follows
  // it.
  const { problem, babyQuestion } = saving
  return (
    <>
      {babyQuestion && (
        <EntryBabyModal
          baby={babyQuestion}
          notice={t('accessibility_labels.select_baby_label')}
          onClose={babyQuestion.close}
        />
      )}
      {problem !== undefined && <ErrorDialog message={problem} onClose={saving.dismissProblem} />}
    </>
  )
}
