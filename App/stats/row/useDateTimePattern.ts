import { useEffect, useState } from 'react'

import { getDateTimePattern } from '#/shell/dates'
import { useAppSelector } from '#/state/hooks'
import { orElse } from '#/storage/failure'

/** Rows that scroll into view begin with it, so that their date is there from the first frame. */
let lastKnown = ''

const remember = (pattern: string) => (lastKnown = pattern)

/** How the user writes date and time, for `formatDate`. "" until it is known. */
export function useDateTimePattern(): string {
  const [pattern, setPattern] = useState(() => lastKnown)
  // The phone's clock setting can be changed while the app is in the background.
  const appState = useAppSelector(({ app }) => app.appState)
  useEffect(() => {
    void orElse('', getDateTimePattern).then(remember).then(setPattern)
  }, [appState])
  return pattern
}
