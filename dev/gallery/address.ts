/**
 * What the address asks the gallery for:
 * `?gallery=dialogs&state=2&theme=dark&language=ar&text=1.7`. All but `gallery` may be left out.
 */
const query = new URLSearchParams(window.location.search)

export const address = {
  group: query.get('gallery') ?? '',
  state: query.has('state') ? Number(query.get('state')) : undefined,
  theme: query.get('theme') === 'dark' ? 'dark' : 'light',
  language: query.get('language') ?? 'en',
} as const

/** Goes to another page in the same look. */
export function open(page: { gallery: string; state?: number }): void {
  query.delete('state')
  Object.entries(page).forEach(([name, value]) => query.set(name, String(value)))
  window.location.search = query.toString()
}
