import { useState } from 'react'
import { useNavigation } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { useEntryPicture, useSaving } from '#/components/entry'
import { wallTimeOf } from '#/components/timeEntry'
import { useEntered } from '#/components/useEntered'
import { useOneAtATime } from '#/components/useOneAtATime'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { deleteOpenedEntry } from '#/services/entries/deleteEntry'
import { changeEntry, type OpenedEntry } from '#/services/entries/changeEntry'
import { type Moment, toDate } from '#/shell/dates'
import { changedValues } from '#/shell/values'
import { type RootState } from '#/state/rootState'
import { withTheirSets } from '#/storage/mergeRules'

import { type OwnValues } from '../editRules'

import { useCurrentEntry } from './useCurrentEntry'

interface Opening {
  item: OpenedEntry
  /** Left out for a contraction, which is always the user's own. */
  isEditable?: boolean
}

interface Options extends Pick<Parameters<typeof useSaving>[0], 'notice'> {
  /** The way back, if it isn't one step. */
  leave?: () => void
  /** Where a deletion leads, if not the way back. */
  leaveDeleted?: () => void
  /** Called once the phone has the changed entry. */
  onStored?: () => void
}

export type Edit = ReturnType<typeof useEdit>

const isReadable = (time: string) => !Number.isNaN(toDate(time).getTime())

/** What can be changed of every entry (time, baby, note, picture), and its saving and deleting. */
export function useEdit({ item: opened, isEditable = true }: Opening, options: Options = {}) {
  const store = useStore<RootState>()
  const navigation = useNavigation()
  const { leave = () => navigation.goBack(), leaveDeleted = leave, notice, onStored } = options
  const item = useCurrentEntry(opened)
  const [openedAt] = useState(now)
  const [time, setTime] = useEntered<Moment>(isReadable(item.trackAt) ? item.trackAt : openedAt)
  const [babyId, pickBaby] = useEntered(item.babyId)
  const [note, setNote] = useEntered(item.remark ?? '')
  const { picture, choose: selectedTrackingPic } = useEntryPicture(item.picture ?? '', {
    isUpdate: true,
  })
  const saving = useSaving({ saved: 'tracking.tracking_toaster_update_text', leave, notice })
  const deletion = useOneAtATime()
  const [deletionProblem, setDeletionProblem] = useState<string>()

  /** `shown` is what the screen would save if the user had changed nothing. */
  function save(values: OwnValues, shown: OwnValues) {
    // Written anew in this phone's zone, an entry from another one could move to another day.
    const trackAt = wallTimeOf(time) === wallTimeOf(item.trackAt) ? item.trackAt : time
    const all = { trackAt, babyId, remark: note.trim(), ...values }
    const before = { trackAt: item.trackAt, babyId: item.babyId, remark: item.remark.trim() }
    const changes = {
      ...withTheirSets('Tracking', changedValues(all, { ...before, ...shown }), all),
      ...(picture.id !== item.picture && { picture }),
    }
    return saving.run(
      (screen) => changeEntry(store, item, changes, { trackingMode: 'manual', ...screen }),
      onStored,
    )
  }

  async function remove() {
    const problem = await deleteOpenedEntry(store, item)
    setDeletionProblem(problem)
    if (!problem) closeDeleted()
  }

  /** The user may have gone elsewhere in the meantime. */
  function closeDeleted() {
    if (navigation.isFocused()) leaveDeleted()
  }

  const isLoading = saving.isSaving || deletion.isBusy
  return {
    item,
    isEditable,
    isLoading,
    isLocked: isLoading || !isEditable,
    time,
    setTime,
    baby: { babyId, choose: pickBaby },
    note,
    setNote,
    picture,
    selectedTrackingPic,
    save,
    remove: () => deletion.run(remove),
    leave,
    problem: saving.problem ?? deletionProblem,
    dismissProblem() {
      saving.dismissProblem()
      setDeletionProblem(undefined)
      if (saving.problem === t('tracking.entry_deleted')) closeDeleted()
    },
  }
}
