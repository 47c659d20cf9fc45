/** A checklist entry that the user added. */
export interface MyItems {
  title: string
  uuid: string
  /** The checklist's uuid. */
  selectedItemUuid: string
  /** The user's name. */
  currentUserUuid: string
}

/** A ticked checklist entry. */
export interface CheckListSelection {
  uuid: string
  isEnabled: boolean
  /** The checklist's uuid. */
  selectedItemUuid: string
  /** The user's name. */
  currentUserId: string
}

/** A predefined checklist entry that the user removed. */
export interface ChecklistDeletedItems {
  uuid: string
  currentUserUuid: string
}
