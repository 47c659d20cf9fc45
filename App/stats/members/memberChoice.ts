import { type FamilyMember } from '#/storage/records'

/** Everyone, or the ticked members, who may be none. */
export type MemberChoice = 'all' | readonly string[]

export const idsOf = (members: readonly FamilyMember[]): string[] =>
  members.map(({ memberId }) => memberId)

/**
 * What a list or a request is limited to. No ids stand for everybody, who are more than the
 * members: a caregiver's entries outlast her time in the family.
 */
export const chosenIds = (choice: MemberChoice): string[] => (choice === 'all' ? [] : [...choice])

/** A choice that names every member is that of everyone. */
export function simplified(choice: MemberChoice, allIds: readonly string[]): MemberChoice {
  const isEveryone =
    allIds.length > 0 && allIds.every((id) => choice !== 'all' && choice.includes(id))
  return isEveryone ? 'all' : choice
}

/** Under a ticked "All" the members show unticked. A lone member has no such row above her. */
export function isTicked(choice: MemberChoice, id: string, allIds: readonly string[]): boolean {
  return choice === 'all' ? allIds.length === 1 : choice.includes(id)
}

export function toggled(choice: MemberChoice, id: string, allIds: readonly string[]): MemberChoice {
  const ticked = choice === 'all' ? [] : choice
  return isTicked(choice, id, allIds) ? ticked.filter((other) => other !== id) : [...ticked, id]
}
