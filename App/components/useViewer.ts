import { type Viewer } from '#/shell/authorship'
import { useAppSelector } from '#/state/hooks'

/** Who looks at the entries of the selected baby. */
export function useViewer(): Viewer {
  const memberId = useAppSelector(({ user }) => user.userProfile?.mother?.memberId)
  const role = useAppSelector(({ user }) => user.userRole)
  const babyOwner = useAppSelector(({ home }) => home.selected_baby.memberId)
  return { memberId, role, babyOwner }
}
