import { useEffect, useState } from 'react'

import { type NoPicture } from '#/components/trackingPicture'
import { files } from '#/platform/files'
import { type PickedPicture } from '#/platform/photoPicker'
import { type EntryPicture } from '#/services/entries/saveEntry'
import { keepPicture } from '#/services/sync/pictures'
import { uuidV4 } from '#/shell/values'

/**
 * For the picture slot of an entry: `<TrackingPicture onPicChange={choose} />`. `storedId` is the
 * picture that an entry has already; `isUpdate` says that a saved entry is being corrected.
 */
export function useEntryPicture(storedId = '', { isUpdate = false } = {}) {
  const [chosen, setPicture] = useState<EntryPicture>()

  /** Returns the id of a new picture, and the copy that outlasts the screen. */
  const choose = (file: PickedPicture | NoPicture) => {
    if (file.uri === undefined) return void setPicture({ id: '' })
    // Other phones keep what they have seen under an id, so each photo has its own.
    const id = uuidV4()
    const isKept = keepPicture('entry', id, file, { isUpdate })
    // The save will come upon it.
    isKept.catch(() => undefined)
    setPicture({ id, isKept, file })
    return { id, isKept }
  }

  useEffect(() => {
    const { isKept, file } = chosen ?? {}
    if (!file) return
    return () => {
      const remove = () => void files.remove(file.path).catch(() => undefined)
      isKept?.then(remove, remove)
    }
  }, [chosen])

  const picture: EntryPicture = chosen ?? { id: storedId }
  return { picture, choose }
}
