/** A set holds checklists (categories), a checklist titled groups, and a group the items to tick. */

/** Names a checklist's topic and its drawing. */
export type Topic =
  'hospital_suitcase' | 'equipment_life_newborn' | 'breastfeeding' | 'back_to_work'

export interface ChecklistItem {
  title: string
  orderNumber: number
  /** Ticks and hidden marks are stored against it, so it must never change. */
  uuid: string
}

export interface ChecklistGroup extends ChecklistItem {
  checkListItems: readonly ChecklistItem[]
}

export interface ChecklistCategory extends ChecklistItem {
  description: string
  image: Topic
  checkListItems: readonly ChecklistGroup[]
}

export interface ChecklistContentSet {
  timeStamp: string
  checkListItems: readonly ChecklistCategory[]
}

export interface CategoryTexts {
  title: string
  description?: string
  groups: readonly { title: string; items: readonly string[] }[]
}

/** The words of one set, as a file in `texts/` holds them. An item is known by its position. */
export type SetTexts = Partial<Record<Topic, CategoryTexts>>
