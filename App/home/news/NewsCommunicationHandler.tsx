import { useState } from 'react'
import { useIsFocused } from '@react-navigation/native'

import { Dialog } from '#/components/dialog'
import { type ReleaseNote } from '#/state/serverRecords'

import { confirmNotes } from './releaseNotes'

/** Shows the notes one after the other while the dashboard is in front. New ones begin at their first. */
export function NewsCommunicationHandler({ notes }: { notes: readonly ReleaseNote[] }) {
  const isInFront = useIsFocused()
  const [read, setRead] = useState({ notes, count: 0 })
  const position = read.notes === notes ? read.count : 0
  const note = notes[position]

  const handleNextNotification = () => {
    setRead({ notes, count: position + 1 })
    if (position === notes.length - 1) confirmNotes()
  }

  if (!note || !isInFront) return null
  return (
    <Dialog
      // Each note is read from its top.
      key={position}
      comesByItself={position === 0}
      title={note.title}
      message={note.content}
      isHTML
      notifStyle
      positive="OK"
      positiveOnPress={handleNextNotification}
    />
  )
}
