/**
 * The snapshot of the store in the key-value store. Each key of a slice has an entry of its own, so
 * that a stopwatch's tick writes a few bytes and not the whole slice; an index lists the entries.
 */
import { keyValueStore } from '#/platform/keyValueStore'

import { unopenedAlbum } from '../home/pictures'
import { type RootState } from '../rootState'

import { logInDevelopment } from './logInDevelopment'
import { storePersistConfig } from './storePersistConfig'

type SavedSlice = (typeof storePersistConfig.slices)[number]

export interface Snapshot {
  /** Missing in a snapshot that is older than version 0. */
  version?: number
  /** What it has entries of, also those that could not be read; as "home.babies". */
  names: string[]
  slices: { [Slice in SavedSlice]?: Partial<RootState[Slice]> }
}

export const emptySnapshot: Snapshot = { names: [], slices: {} }

const { key, slices, version, longestText } = storePersistConfig

const entryKey = (name: string) => `${key}/${name}`

/** Without a readable index there is no snapshot. */
async function readIndex(): Promise<Pick<Snapshot, 'version' | 'names'>> {
  const text = await keyValueStore.getItem(key)
  try {
    return text ? JSON.parse(text) : emptySnapshot
  } catch (error) {
    logInDevelopment("can't read the index", error)
    return emptySnapshot
  }
}

/** Phones answer one call for all far sooner than hundreds of calls, but a single bad text fails it. */
function readTexts(keys: readonly string[]): Promise<(string | null)[]> {
  return keyValueStore
    .multiGet(keys)
    .catch(() => Promise.all(keys.map((key) => keyValueStore.getItem(key).catch(() => null))))
}

/** An entry that can't be read is left out: its key starts from the initial value. */
export async function readSnapshot(): Promise<Snapshot> {
  const { version, names } = await readIndex()
  const texts = await readTexts(names.map(entryKey))
  const saved: Record<string, Record<string, unknown>> = {}
  names.forEach((name, position) => {
    try {
      const text = texts[position]
      const dot = name.indexOf('.')
      if (text) (saved[name.slice(0, dot)] ??= {})[name.slice(dot + 1)] = JSON.parse(text)
    } catch (error) {
      logInDevelopment(`can't read ${name}`, error)
    }
  })
  // The entries are what `writeEntries` made of a state of the same version.
  return { version, names, slices: saved }
}

export async function removeSnapshot(): Promise<void> {
  const { names } = await readIndex()
  await keyValueStore.multiRemove([...names.map(entryKey), key])
}

export type Entry = readonly [name: string, value: unknown]

/** Every start empties these, and the album's list can hold thousands of entries. */
const unsaved = new Set(Object.keys(unopenedAlbum).map((field) => `home.${field}`))

/** Everything of the state that is saved, by name. */
export function entriesOf(state: Snapshot['slices']): Entry[] {
  return slices
    .flatMap((slice) =>
      Object.entries(state[slice] ?? {}).map(([field, value]): Entry => [
        `${slice}.${field}`,
        value,
      ]),
    )
    .filter(([name]) => !unsaved.has(name))
}

function textOf(value: unknown): string {
  const text: string | undefined = JSON.stringify(value)
  return text === undefined || text.length > longestText ? '' : text
}

export function shortestFirst(entries: readonly Entry[]): Entry[] {
  return entries
    .map((entry) => ({ entry, length: textOf(entry[1]).length }))
    .sort((one, other) => one.length - other.length)
    .map(({ entry }) => entry)
}

/** `names` lists all entries of the snapshot; it is left out while they are the same as before. */
export function writeEntries(entries: readonly Entry[], names?: Iterable<string>): Promise<void> {
  const texts = entries.map(([name, value]) => [entryKey(name), textOf(value)] as const)
  return keyValueStore.multiSet(
    names ? [...texts, [key, JSON.stringify({ version, names: [...names] })]] : texts,
  )
}
