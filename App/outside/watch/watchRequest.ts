/** What the watch sends, as far as it can be read. */
import * as v from 'valibot'

import { toDate } from '#/shell/dates'

import { type WatchEntryKind } from './messages'

/** `toDate` alone would take the 31st of February for a day in March. */
function isRealTime(text: string): boolean {
  const [, day, time = '00:00'] = /^(\d{4}-\d\d-\d\d)(?:[T ](\d\d:\d\d))?/.exec(text) ?? []
  if (!day) return true
  const written = `${day}T${time}`
  return toDate(`${written}Z`).toISOString().startsWith(written)
}

const endOfYear9999 = 253_402_214_400_000

/** ISO 8601 also allows "10:00:00.5" and the offset "+01", which `toDate` doesn't read. */
const inFullForm = (text: string) =>
  text
    .replace(/\.\d+/, (fraction) => fraction.padEnd(4, '0'))
    .replace(/(:[\d.]+[+-]\d\d)$/, '$1:00')

const date = v.pipe(
  v.union([v.number(), v.pipe(v.string(), v.transform(inFullForm), v.check(isRealTime))]),
  v.check((moment) => {
    const time = toDate(moment).getTime()
    return time >= 0 && time < endOfYear9999
  }),
)

const number = v.union([v.number(), v.pipe(v.string(), v.decimal(), v.transform(Number))])

/** Seconds or a volume. */
const quantity = v.nullish(v.pipe(number, v.minValue(0), v.maxValue(Number.MAX_SAFE_INTEGER)), 0)

/** An entry is worth keeping without its side or its kind of milk. */
const code = v.fallback(
  v.optional(v.pipe(number, v.integer(), v.minValue(0), v.maxValue(9))),
  undefined,
)

const unit = v.nullish(v.pipe(v.string(), v.toLowerCase(), v.picklist(['ml', 'oz'])))

const entryOf = <Kind extends WatchEntryKind, Fields extends v.ObjectEntries>(
  kind: Kind,
  fields: Fields,
) =>
  v.object({
    type: v.literal(kind),
    data: v.object({ message_id: v.nullish(v.union([v.string(), v.number()])), ...fields }),
  })

const entry = v.variant('type', [
  entryOf('breast_feeding', {
    metric: v.pipe(v.string(), v.nonEmpty()),
    left_created_date: date,
    left_time: quantity,
    right_time: quantity,
    lastBreast: code,
  }),
  entryOf('bottle_feeding', {
    created_date: date,
    total_amount: quantity,
    metric: unit,
    feeding_type: code,
  }),
  entryOf('diaper', { created_date: date, type: code }),
  entryOf('sleep', { created_date: date, total_time: quantity }),
  entryOf('pumping', {
    created_date: date,
    total_time: quantity,
    total_amount: quantity,
    metric: unit,
    lastBreast: code,
  }),
])

/** An item that can't be read is left out, and the others are kept. */
const batch = v.pipe(
  v.array(v.unknown()),
  v.transform((items) =>
    items.flatMap((item) => {
      const result = v.safeParse(entry, item)
      return result.success ? [result.output] : []
    }),
  ),
)

const request = v.variant('type', [
  v.object({ type: v.literal('app_access') }),
  v.object({ type: v.literal('dashboard_details') }),
  v.object({ type: v.literal('milk_storage') }),
  v.object({ type: v.literal('bulk_trackings'), data: batch }),
  entry,
])

const message = v.union([v.pipe(v.string(), v.parseJson(), request), request])

export type WatchEntry = v.InferOutput<typeof entry>
export type WatchRequest = v.InferOutput<typeof request>

/** Nothing for a message that the app doesn't know or can't read. */
export function readWatchRequest(received: unknown): WatchRequest | undefined {
  const result = v.safeParse(message, received)
  return result.success ? result.output : undefined
}
