import { useState } from 'react'

import { uuidV4 } from '#/shell/values'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { checklistItemStore } from '#/storage/checklistItemStore'
import { type Failure } from '#/storage/failure'

import { type Checklist, composeChecklist, type ShownItem } from '../checklistRules'
import { useChecklistRecords } from '../useChecklistRecords'

/** A checklist as the phone has stored it, and what the user can do to it. */
export function useChecklist(checklist: Checklist) {
  const { value: records, hasFailed, readAgain, userName } = useChecklistRecords()
  const [hasWriteFailed, setWriteFailed] = useState(false)
  const selectedItemUuid = checklist.uuid

  async function isWritten(write: Promise<Failure | undefined>): Promise<boolean> {
    const failure = await write
    if (failure) setWriteFailed(true)
    return !failure
  }

  function toggle({ uuid, title, isEnabled }: ShownItem): void {
    if (isEnabled)
      logInBackground(Constants.CHECKLIST_MANAGEMENT, { checklist_item_complete: title })
    const tick = { selectedItemUuid, uuid, isEnabled: !isEnabled, currentUserId: userName }
    const { deleteItem, updateItems } = checklistItemStore
    void isWritten(isEnabled ? deleteItem(tick) : updateItems(tick))
  }

  function hide({ uuid }: ShownItem): void {
    void isWritten(checklistItemStore.addDeletedItem({ uuid, currentUserUuid: userName }))
  }

  async function add(title: string): Promise<boolean> {
    const item = { currentUserUuid: userName, selectedItemUuid, uuid: uuidV4(), title }
    const isAdded = await isWritten(checklistItemStore.addItem(item))
    if (isAdded) logInBackground(Constants.CHECKLIST_MANAGEMENT, { checklist_item_add: title })
    return isAdded
  }

  return {
    progress: records && composeChecklist(checklist, records),
    isUnreadable: hasFailed,
    readAgain,
    toggle,
    hide,
    add,
    clear: () => void isWritten(checklistItemStore.clearAllEnabledItems(selectedItemUuid)),
    hasWriteFailed,
    dismissFailure: () => setWriteFailed(false),
  }
}
