/**
 * Reading and writing moments. The phone's zone is taken from the system's clock, so nothing here
 * needs the language functions of the phone's engine.
 */

/** Milliseconds since 1970 may come as text, as the key-value store gives them. */
export type Moment = Date | number | string

const timeText =
  /^(\d{4})-(\d\d)-(\d\d)(?:[T ](\d\d):(\d\d)(?::(\d\d)(?:\.(\d{1,3})\d*)?)?(Z|[+-]\d\d:?\d\d)?)?$/

/** Whether a text is a date and time that doesn't say in which zone. */
export function isWallClock(moment: Moment): moment is string {
  const match = typeof moment === 'string' && timeText.exec(moment)
  return Boolean(match && !match[8])
}

/** A text without an offset is read in the phone's zone. An unreadable one gives an invalid date. */
export function toDate(moment: Moment): Date {
  if (typeof moment !== 'string') return new Date(moment)
  if (/^-?\d+$/.test(moment)) return new Date(Number(moment))
  const match = timeText.exec(moment)
  if (!match) return new Date(NaN)
  const [year = 0, month = 1, day = 1, hours = 0, minutes = 0, seconds = 0] = match
    .slice(1, 7)
    .map((part) => Number(part ?? 0))
  const milliseconds = Number((match[7] ?? '').padEnd(3, '0'))
  const offset = match[8]
  if (!offset) return new Date(year, month - 1, day, hours, minutes, seconds, milliseconds)
  const utc = Date.UTC(year, month - 1, day, hours, minutes, seconds, milliseconds)
  return new Date(utc - offsetMinutes(offset) * 60_000)
}

/** Entries or containers by their time. Those of one time keep their order; an unreadable one comes last. */
export function newestFirst<Item extends { trackAt: string }>(items: readonly Item[]): Item[] {
  return items
    .map((item) => ({ item, time: toDate(item.trackAt).getTime() || 0 }))
    .sort((one, other) => other.time - one.time)
    .map(({ item }) => item)
}

function offsetMinutes(offset: string): number {
  if (offset === 'Z') return 0
  const minutes = Number(offset.slice(1, 3)) * 60 + Number(offset.slice(-2))
  return offset.startsWith('-') ? -minutes : minutes
}

/** The day on which an entry counts, "YYYY-MM-DD": the one it was written with, wherever it is read. */
export function dayAsWritten(trackAt: string): string {
  return trackAt.slice(0, 10)
}

/** The hour of that day, 0 to 23, with its minutes and seconds as the fraction. NaN if unreadable. */
export function hourAsWritten(trackAt: string): number {
  const [hours, minutes, seconds = 0] = timeText.exec(trackAt)?.slice(4, 7) ?? []
  return Number(hours) + Number(minutes) / 60 + Number(seconds) / 3600
}

export const twoDigits = (value: number | string) => String(value).padStart(2, '0')

/** Its two-digit parts join to "+01:00". */
function offsetText(date: Date): string {
  const minutes = -date.getTimezoneOffset()
  const distance = Math.abs(minutes)
  return `${minutes < 0 ? '-' : '+'}${twoDigits(Math.floor(distance / 60))}:${twoDigits(distance % 60)}`
}

const tokens: Readonly<Record<string, (date: Date) => string>> = {
  YYYY: (date) => String(date.getFullYear()).padStart(4, '0'),
  YY: (date) => twoDigits(date.getFullYear() % 100),
  MM: (date) => twoDigits(date.getMonth() + 1),
  DD: (date) => twoDigits(date.getDate()),
  HH: (date) => twoDigits(date.getHours()),
  hh: (date) => twoDigits(date.getHours() % 12 || 12),
  h: (date) => String(date.getHours() % 12 || 12),
  mm: (date) => twoDigits(date.getMinutes()),
  ss: (date) => twoDigits(date.getSeconds()),
  A: (date) => (date.getHours() < 12 ? 'AM' : 'PM'),
  Z: offsetText,
}

/** A moment in the phone's zone: `formatDate(now(), 'DD.MM.YYYY HH:mm')`. "" for what is no time. */
export function formatDate(moment: Moment, pattern: string): string {
  const date = toDate(moment)
  if (Number.isNaN(date.getTime())) return ''
  return pattern.replace(/YYYY|YY|MM|DD|HH|hh|h|mm|ss|A|Z/g, (token) => tokens[token]?.(date) ?? '')
}

/** A moment as it is stored and sent, with the offset of the phone's zone: "2024-03-05T14:07:00+01:00". */
export const timestampOf = (moment: Moment) => formatDate(moment, 'YYYY-MM-DDTHH:mm:ssZ')
