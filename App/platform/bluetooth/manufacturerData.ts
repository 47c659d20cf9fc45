/**
 * Puts advertised manufacturer data together as it was sent, in base64. The library takes it apart
 * into the company identifier, as four hexadecimal digits, and the rest; the whole that it offers
 * as well has the identifier in another form on each system.
 */
export function manufacturerDataAsSent(
  parts: Readonly<Record<string, { readonly bytes: readonly number[] }>> | undefined,
): string | null {
  const [first] = Object.entries(parts ?? {})
  if (!first) return null
  const [company, { bytes }] = first
  const identifier = parseInt(company, 16)
  return btoa(String.fromCharCode(identifier & 0xff, identifier >> 8, ...bytes))
}
