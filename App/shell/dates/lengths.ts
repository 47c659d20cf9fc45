/** In milliseconds. A day is 24 hours here: where a clock change matters, count by the calendar. */
export const oneMinute = 60_000
export const oneHour = 60 * oneMinute
export const oneDay = 24 * oneHour
