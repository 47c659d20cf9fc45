import { type Viewer } from '#/shell/authorship'
import { userRoles } from '#/state/user/roles'

/** Stored milk is offered for the user's own baby if she is a mother, and for every other baby. */
export function showVirtualStorage({ role, memberId, babyOwner }: Viewer): boolean {
  return (
    role === userRoles.MOTHER || role === userRoles.MOTHER_AND_CAREGIVER || babyOwner !== memberId
  )
}
