/** What a user did with the checklists. It never leaves the phone. */
import { sql } from 'drizzle-orm'

import { orFailure } from './failure'
import { matching, queryRecords, readRecords } from './reads'
import { type ChecklistDeletedItems, type CheckListSelection, type MyItems } from './records'
import { deleteRecords, saveLocal } from './writes'

export const checklistTypes = ['MyItems', 'CheckListSelection', 'ChecklistDeletedItems'] as const

export interface ChecklistRecords {
  /** In the order in which they were added. */
  ownItems: readonly MyItems[]
  /** The identifiers of items. */
  ticked: ReadonlySet<string>
  hidden: ReadonlySet<string>
}

export async function readChecklistRecords(userName: string): Promise<ChecklistRecords> {
  const ofUser = { currentUserUuid: userName }
  const [ownItems, ticks, hiddenMarks] = await Promise.all([
    queryRecords('MyItems', sql`${matching('MyItems', ofUser)} ORDER BY rowid`),
    readRecords('CheckListSelection', { currentUserId: userName }),
    readRecords('ChecklistDeletedItems', ofUser),
  ])
  return {
    ownItems,
    ticked: new Set(ticks.map(({ uuid }) => uuid)),
    hidden: new Set(hiddenMarks.map(({ uuid }) => uuid)),
  }
}

export const checklistItemStore = {
  addItem: (item: MyItems) => orFailure(() => saveLocal('MyItems', [item])),

  /** Hides an item for good, an own one as well. */
  addDeletedItem: (mark: ChecklistDeletedItems) =>
    orFailure(() => saveLocal('ChecklistDeletedItems', [mark])),

  /** Ticks an item. */
  updateItems: (tick: CheckListSelection) =>
    orFailure(() => saveLocal('CheckListSelection', [tick])),

  /** Unticks an item, however often it was ticked. */
  deleteItem: ({ uuid }: CheckListSelection) =>
    orFailure(() => deleteRecords('CheckListSelection', { uuid })),

  /** Unticks every item of a checklist. */
  clearAllEnabledItems: (selectedItemUuid: string) =>
    orFailure(() => deleteRecords('CheckListSelection', { selectedItemUuid })),
}
