import { type FamilyMember } from '#/storage/records'

/** Everyone, or the ticked members, who may be none. */
export type MemberChoice = 'all' | readonly string[]

export const idsOf = (members: readonly FamilyMember[]): string[] =>
  members.map(({ memberId }) => memberId)

export const chosenIds = (choice: MemberChoice, allIds: readonly string[]): string[] => [
  ...(choice === 'all' ? allIds : choice),
]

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
