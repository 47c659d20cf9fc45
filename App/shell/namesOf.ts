/** The keys of a table, in its order and with their type. */
export function namesOf<Name extends string>(table: Readonly<Record<Name, unknown>>): Name[] {
  return Object.keys(table).filter((key): key is Name => key in table)
}
