import { useStored } from '#/components/useStored'
import { type OpenedEntry } from '#/services/entries/changeEntry'
import { getEntriesById } from '#/storage/entries'

/**
 * The entry as the phone has it now. The copy that opened the screen can be older: a list shows its
 * old rows for a moment after an edit, and a download can end while the screen is open.
 */
export function useCurrentEntry(opened: OpenedEntry): OpenedEntry {
  const { value } = useStored(['Tracking', 'VirtualFreezerSchema'], opened.id, () =>
    getEntriesById([opened.id]),
  )
  return value?.[0] ?? opened
}
