import { type FeedKind } from '#/Images/milk'
import { type Viewer } from '#/shell/authorship'
import { userRoles } from '#/state/user/roles'

export const feedTypes: Record<FeedKind, number> = { breastMilk: 1, formula: 2, mix: 3 }

/** Stored milk is offered for the user's own baby if she is a mother, and for every other baby. */
export function showVirtualStorage({ role, memberId, babyOwner }: Viewer): boolean {
  return (
    role === userRoles.MOTHER || role === userRoles.MOTHER_AND_CAREGIVER || babyOwner !== memberId
  )
}
