/** The app's current language, and the texts in it. */
import { deviceLocale } from '#/platform/locale'

import { type Entries, type EntryKey, entryOf, tableOf } from './tables'

/** The phone's first language when the app started, as a tag ("en-US"). */
export const deviceTag = deviceLocale.languages()[0] ?? ''

let current = deviceTag

/** The entries looked up since the language was set: drawings ask for the same few again and again. */
let found = new Map<string, unknown>()

const listeners = new Set<() => void>()

/** The current language: a two-letter code once one was decided on, the phone's own tag before. */
export function currentLocale(): string {
  return current
}

export function setCurrentLocale(locale: string): void {
  if (locale === current) return
  current = locale
  found = new Map()
  listeners.forEach((listener) => listener())
}

/** Returns the function that ends the listening. */
export function onLocaleChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

type Values = Readonly<Record<string, string | number>>

/**
 * The text of a key such as `login.ok` in the current language, with `values` in the places that it
 * names ("{{name}}"). The name of a section gives the section. Without a key there is no text.
 */
export function t<Key extends EntryKey>(key: Key | null | undefined, values?: Values): Entries[Key]
export function t(key: unknown, values?: Values): unknown {
  if (typeof key !== 'string') return ''
  const entry = found.get(key) ?? find(key)
  return values && typeof entry === 'string' ? fill(entry, values) : entry
}

/** The text for a value that only the running app knows, in whatever case: a unit ("Kg") or a weekday. */
export function labelOf(section: 'chart' | 'days' | 'units', value: string): string {
  const key = `${section}.${value.toLowerCase()}`
  return String(found.get(key) ?? find(key))
}

/** The current language answers first, then English; a key that neither has stands for itself. */
function find(key: string): unknown {
  const own = tableOf(current) ?? tableOf(current.slice(0, 2))
  const entry = entryOf(own, key) ?? entryOf(tableOf('en'), inEnglish(key)) ?? key
  found.set(key, entry)
  return entry
}

/** "5_weeks_old" is a plural that English doesn't tell from "weeks_old". */
function inEnglish(key: string): string {
  return key.replace('.5_', '.')
}

function fill(text: string, values: Values): string {
  return text.replace(/\{\{(\w+)\}\}/g, (place, name: string) => String(values[name] ?? place))
}
