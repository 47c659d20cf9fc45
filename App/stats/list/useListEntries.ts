import { useEffect, useState } from 'react'

import { onRecordsChanged } from '#/storage/changes'
import { type EntryFilter } from '#/storage/entries'

import { useStored } from '#/components/useStored'

import { createEntryPages } from './entryPages'

/** The rows of the list so far. The filter is read once: another filter is another list. */
export function useListEntries(filter: EntryFilter) {
  const [pages] = useState(() => createEntryPages(filter))
  // Also while another screen is in front, which is where entries are edited.
  useEffect(
    () =>
      onRecordsChanged((types) => {
        if (types.has('Tracking') || types.has('VirtualFreezerSchema')) pages.invalidate()
      }),
    [pages],
  )
  const stored = useStored(['Tracking', 'VirtualFreezerSchema'], filter, pages.read)
  return {
    ...stored,
    showMore() {
      if (pages.grow()) stored.readAgain()
    },
  }
}
