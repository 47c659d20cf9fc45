import { useEffect, useState } from 'react'

import { getDateTimePattern } from '#/shell/dates'
import { orElse } from '#/storage/failure'

/** Rows that scroll into view begin with it, so that their date is there from the first frame. */
let lastKnown = ''

const remember = (pattern: string) => (lastKnown = pattern)

/** How the user writes date and time, for `formatDate`. "" until it is known. */
export function useDateTimePattern(): string {
  const [pattern, setPattern] = useState(() => lastKnown)
  useEffect(() => {
    void orElse('', getDateTimePattern).then(remember).then(setPattern)
  }, [])
  return pattern
}
