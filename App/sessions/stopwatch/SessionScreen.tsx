/*
 * Puts a session from `useSession` into the entry screen: the start, its setter and the saving all
 * come from that session. Cancel only raises a flag that opens the dialog, and the session is
 * discarded on a yes.
 */
import { type ComponentProps, useState } from 'react'

import { EntryScreen } from '#/components/entry'

import { ClearSessionDialog } from './ClearSessionDialog'
import { type useSession } from './useSession'

/**
 * Filled in here from the session, so a caller can't pass them.
 */
type Own = 'time' | 'onTimeChange' | 'saving' | 'onCancel' | 'textStartTime'

interface Props extends Omit<ComponentProps<typeof EntryScreen>, Own> {
  session: ReturnType<typeof useSession>
}

/** The screen of an entry that is timed. Going back leaves the session running; Cancel drops it. */
export function SessionScreen({ session, children, ...props }: Props) {
  const [isAsking, setAsking] = useState(false)
  return (
    <EntryScreen
      {...props}
      textStartTime
      time={session.start}
      onTimeChange={session.setStart}
      saving={session}
      onCancel={() => setAsking(true)}
    >
      {children}
      <ClearSessionDialog
        visible={isAsking}
        onYes={() => {
          setAsking(false)
          // Without an `onLeave`, the default of `discard` applies, which returns to the tab.
          session.discard(props.onLeave)
        }}
        onNo={() => setAsking(false)}
      />
    </EntryScreen>
  )
}
