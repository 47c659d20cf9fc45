import { useStored } from '#/components/useStored'
import { useAppSelector } from '#/state/hooks'
import { checklistTypes, readChecklistRecords } from '#/storage/checklistItemStore'

/** The user's own items, ticks and hidden marks: read after each write, and on coming back into view. */
export function useChecklistRecords() {
  const userName = useAppSelector(({ user }) => user.userProfile?.mother?.username ?? '')
  const stored = useStored(checklistTypes, userName, () => readChecklistRecords(userName))
  return { ...stored, userName }
}
