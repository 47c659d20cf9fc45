/** Checks of what arrives: a record counts only with every required member, of the right kind. */
import { Refusal } from './router'

type KindOf<Value> = Value extends string
  ? 'string'
  : Value extends number
    ? 'number'
    : Value extends boolean
      ? 'boolean'
      : 'object'

type RequiredMembers<Shape> = {
  [Name in keyof Shape as undefined extends Shape[Name] ? never : Name]: KindOf<Shape[Name]>
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null
}

export function shape<Shape>(members: RequiredMembers<Shape>) {
  const kinds = Object.entries<unknown>(members)
  return (value: unknown): value is Shape =>
    isRecord(value) && kinds.every(([name, kind]) => typeof value[name] === kind)
}

export function parse<Shape>(body: unknown, isShape: (value: unknown) => value is Shape): Shape {
  if (!isShape(body)) throw new Refusal(400, 'Something is missing in this request.')
  return body
}

/** The well-formed records of a batch; the others are simply not taken. */
export function batch<Item>(
  body: unknown,
  member: string,
  isItem: (value: unknown) => value is Item,
): Item[] {
  const list = isRecord(body) && body[member]
  if (!Array.isArray(list)) throw new Refusal(400, `This request has no list of ${member}.`)
  return list.filter(isItem)
}
