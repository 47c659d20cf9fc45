/**
 * A property that may hold no value: reads leave it out. In a write, leaving a property out keeps
 * what is stored, and null clears it.
 */
export type Optional<Value> = Value | null

/** Nested records may be given in part as well: they take their defaults for the rest. */
type Given<Value> = Value extends object ? { [Name in keyof Value]?: Given<Value[Name]> } : Value

/** What a write names: the record's key and the properties that it changes. */
export type Changes<Row, Key extends keyof Row> = Pick<Row, Key> & Given<Row>
