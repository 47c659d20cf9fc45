/** How a checklist and what the user did with it make up what she sees. */
import { type Section } from '#/components/list'
import { type AppScreens } from '#/shell/navigation/routes'
import { type ChecklistRecords } from '#/storage/checklistItemStore'

export type Checklist = AppScreens['ChecklistDetailScreen']['item']

export interface ShownItem {
  uuid: string
  title: string
  /** Ticked. */
  isEnabled: boolean
}

export interface Progress {
  sections: Section<ShownItem>[]
  hasTicks: boolean
  itemsLeft: number
}

/** The same in every language. */
const ownGroup = { uuid: 'own', title: 'My Items' }

/** The user's own items come first. What she has hidden neither shows nor counts. */
export function composeChecklist(checklist: Checklist, records: ChecklistRecords): Progress {
  const { ownItems, ticked, hidden } = records
  const own = ownItems.filter(({ selectedItemUuid }) => selectedItemUuid === checklist.uuid)
  const sections = [{ ...ownGroup, checkListItems: own }, ...checklist.checkListItems]
    .map((group) => ({
      key: group.uuid,
      title: group.title,
      items: group.checkListItems
        .filter(({ uuid }) => !hidden.has(uuid))
        .map(({ uuid, title }) => ({ uuid, title, isEnabled: ticked.has(uuid) })),
    }))
    .filter(({ items }) => items.length > 0)

  const items = sections.flatMap((section) => section.items)
  const itemsLeft = items.filter(({ isEnabled }) => !isEnabled).length
  return { sections, hasTicks: itemsLeft < items.length, itemsLeft }
}

/** The overview counts only while the user is part-way through a checklist; otherwise this is 0. */
export function countOnOverview(checklist: Checklist, records: ChecklistRecords): number {
  const { hasTicks, itemsLeft } = composeChecklist(checklist, records)
  return hasTicks ? itemsLeft : 0
}
