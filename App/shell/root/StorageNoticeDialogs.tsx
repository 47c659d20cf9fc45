/*
 * Collects the storage notices in a queue and shows the first as a dialog; closing it moves on to
 * the next.
 */
import { useEffect, useState } from 'react'

import { ErrorDialog } from '#/components/dialog'
import { t } from '#/i18n'
import { onStorageNotice, type StorageNotice, takeStorageNotices } from '#/storage/notices'

const messages = {
  fileReplaced: 'generic.entries_damaged',
  openElsewhere: 'generic.open_elsewhere',
} as const

/** Tells the user what has happened to the entries on the phone. */
export function StorageNoticeDialogs() {
  const [notices, setNotices] = useState<StorageNotice[]>([])
  useEffect(() => {
    const take = () => {
      const taken = takeStorageNotices()
      setNotices((waiting) => [...waiting, ...taken])
    }
    // Fetches what was raised before this component was there to listen; later notices come
    // through the subscription.
    take()
    return onStorageNotice(take)
  }, [])

  const [notice] = notices
  if (!notice) return null
  // The key gives a notice of another kind a dialog of its own, not the one just closed.
  return <NoticeDialog key={notice} notice={notice} onClose={() => setNotices(notices.slice(1))} />
}

function NoticeDialog({ notice, onClose }: { notice: StorageNotice; onClose: () => void }) {
  return <ErrorDialog comesByItself message={t(messages[notice])} onClose={onClose} />
}
