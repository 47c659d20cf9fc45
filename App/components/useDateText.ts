import { formatDate, getDateFormat, type Moment } from '#/shell/dates'

import { useLoaded } from './useLoaded'

/** A date as the user's locale writes it. "" for what is no date, and until the locale has been read. */
export function useDateText(moment: Moment | undefined, form: 'long' | 'short' = 'long'): string {
  const day = formatDate(moment ?? '', 'YYYY-MM-DD')
  return useLoaded([day, form], () => getDateFormat(day, form === 'short')).lastValue ?? ''
}
