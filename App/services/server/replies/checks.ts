/** What the checks of all replies are made of. */
import * as v from 'valibot'

import { localFile } from '#/storage/cells'
import { isRecord } from '#/storage/isRecord'
import { type RecordType } from '#/storage/records'
import { tables } from '#/storage/tables'

export type ReplySchema<Body> = v.GenericSchema<unknown, Body>

export const text = v.string()
export const number = v.number()
/** Some servers write 1 for true. */
export const flag = v.union([
  v.boolean(),
  v.pipe(
    v.picklist([0, 1]),
    v.transform((value) => value === 1),
  ),
])
export const id = v.union([text, number])
export const textOfId = v.pipe(id, v.transform(String))

/** Left out when it is missing, null or of another kind. */
export function maybe<Output>(schema: ReplySchema<Output>) {
  return v.fallback(v.optional(schema), undefined)
}

export function listOf<Entry>(entry: ReplySchema<Entry>) {
  return v.pipe(
    v.array(v.unknown()),
    v.transform((entries) =>
      entries.flatMap((value) => {
        const parsed = v.safeParse(entry, value)
        return parsed.success ? [parsed.output] : []
      }),
    ),
  )
}

/** Empty when it is missing. */
export function anyListOf<Entry>(entry: ReplySchema<Entry>) {
  return v.optional(v.fallback(listOf(entry), []), [])
}

export function record<Entries extends v.ObjectEntries>(entries: Entries) {
  return v.pipe(v.custom<object>(isRecord), v.looseObject(entries))
}

type Essential<Row> = { readonly [Name in keyof Row]?: v.GenericSchema }

/** A record that passes as it came, if it has the essential members. */
export function row<Row>(essential: Essential<Row>) {
  const members = Object.entries<v.GenericSchema | undefined>(essential)
  return v.custom<Row>(
    (value) =>
      isRecord(value) &&
      members.every(([name, schema]) => schema && v.is(schema, Reflect.get(Object(value), name))),
  )
}

function withoutMalformed(type: RecordType, given: unknown): unknown {
  if (!isRecord(given)) return given
  const kept = { ...given }
  delete kept[localFile]
  for (const { name, accepts, isOptional } of tables[type].fields) {
    if (kept[name] === null ? !isOptional : !accepts(kept[name])) delete kept[name]
  }
  if (kept.inventory) kept.inventory = withoutMalformed('VirtualFreezerSchema', kept.inventory)
  return kept
}

/** As `row`, without the members that the table of this type could not hold, or that only the phone may write. */
export function storedRow<Row>(type: RecordType, essential: Essential<Row>): ReplySchema<Row> {
  return v.pipe(
    v.unknown(),
    v.transform((given) => withoutMalformed(type, given)),
    row<Row>(essential),
  )
}

/** The document that was asked for; a body with a code other than "00" is a refusal instead. */
export function document<Entries extends v.ObjectEntries>(entries: Entries) {
  return v.pipe(
    record(entries),
    v.check((body) => !('code' in body) || body.code === null || body.code === '00'),
  )
}

export const anyText = v.optional(v.fallback(text, ''), '')
