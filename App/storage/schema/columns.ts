/** The kinds of column that the tables share. */
import { customType, integer, real, text } from 'drizzle-orm/sqlite-core'

export const words = () => text().notNull().default('')
export const whole = (value = 0) => integer().notNull().default(value)
export const decimal = () => real().notNull().default(0)
export const flag = (value = false) => integer({ mode: 'boolean' }).notNull().default(value)

/** `shape` names the properties that are kept, with the value that each has when it isn't given. */
export function complete<Value extends object>(shape: Value, given: Partial<Value>): Value {
  const value = { ...shape }
  for (const name in shape) value[name] = given[name] ?? shape[name]
  return value
}

/**
 * The text names every property, also one without a value: so a value has one text, by which it can
 * be compared, even after a query has set a property of it.
 */
export function nested<Value extends object>(completed: (given: Partial<Value>) => Value) {
  return customType<{ data: Value; driverData: string }>({
    dataType: () => 'text',
    toDriver: (value) => JSON.stringify(completed(value), (_name, each) => each ?? null),
    fromDriver: (text) => JSON.parse(text, (_name, each) => each ?? undefined),
  })()
}
