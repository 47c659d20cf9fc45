/**
 * The string tables: one file per language, whole, in `texts/`. English defines the keys and answers
 * for what another language lacks. A new language is its file and its line in `load`.
 */
import type english from './texts/en.json'

type English = typeof english

type Table = Readonly<Record<string, Readonly<Record<string, unknown>>>>

/** Each table is read on its first use: a language that nobody speaks here costs nothing. */
const load: Readonly<Record<string, () => Table>> = {
  en: () => require('./texts/en.json'),
  ar: () => require('./texts/ar.json'),
  da: () => require('./texts/da.json'),
  de: () => require('./texts/de.json'),
  es: () => require('./texts/es.json'),
  fr: () => require('./texts/fr.json'),
  it: () => require('./texts/it.json'),
  ja: () => require('./texts/ja.json'),
  nb: () => require('./texts/nb.json'),
  nl: () => require('./texts/nl.json'),
  no: () => require('./texts/nb.json'),
  pl: () => require('./texts/pl.json'),
  pt: () => require('./texts/pt.json'),
  ru: () => require('./texts/ru.json'),
  sv: () => require('./texts/sv.json'),
}

export function tableOf(language: string): Table | undefined {
  return load[language]?.()
}

/** The entry of a key in one table: `section.key`, or a section's name for the section whole. */
export function entryOf(table: Table | undefined, key: string): unknown {
  const [section = '', name] = key.split('.')
  return name === undefined ? table?.[section] : table?.[section]?.[name]
}

/** What `t` may be asked for, and what it answers. */
export type Entries = { readonly [Section in keyof English]: English[Section] } & {
  readonly [Path in EntryPath]: EntryAt<Path>
} & { readonly [Path in FewOrMany]: string }

type EntryPath = {
  [Section in keyof English]: English[Section] extends readonly unknown[]
    ? never
    : `${Section}.${keyof English[Section] & string}`
}[keyof English]

type EntryAt<Path> = Path extends `${infer Section extends keyof English}.${infer Name}`
  ? Name extends keyof English[Section]
    ? English[Section][Name]
    : never
  : never

/** Russian and Polish say "weeks" in another way after five than after two; no other table has these. */
type FewOrMany = `my_baby.5_${'days_old' | 'weeks_old' | 'months' | 'years'}`

export type EntryKey = keyof Entries

/** The keys whose entry is a text. */
export type TextKey = {
  [Key in EntryKey]: Entries[Key] extends string ? Key : never
}[EntryKey]
