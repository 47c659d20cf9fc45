/** Apart from the tables: the start checks a reply with it, and shouldn't build them for that. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}
