/**
 * The snapshot of the store in the key-value store. Each key of a slice has an entry of its own, so
 * that a stopwatch's tick writes a few bytes and not the whole slice; an index lists the entries.
 */
import { keyValueStore } from '#/platform/keyValueStore'

import { type RootState } from '../rootState'

import { logInDevelopment } from './logInDevelopment'
import { storePersistConfig } from './storePersistConfig'

type SavedSlice = (typeof storePersistConfig.slices)[number]

export interface Snapshot {
  /** Missing in a snapshot that is older than version 0. */
  version?: number
  slices: { [Slice in SavedSlice]?: Partial<RootState[Slice]> }
}

interface Index {
  version?: number
  /** Names as "home.babies". */
  entries: string[]
}

const { key, slices, version, longestText } = storePersistConfig

const entryKey = (name: string) => `${key}/${name}`

/** Without a readable index there is no snapshot. */
async function readIndex(): Promise<Index> {
  const text = await keyValueStore.getItem(key)
  try {
    const index: Partial<Index> = JSON.parse(text ?? '{}')
    return { version: index.version, entries: index.entries ?? [] }
  } catch (error) {
    logInDevelopment("can't read the index", error)
    return { entries: [] }
  }
}

/** An entry that can't be read is left out: its key starts from the initial value. */
export async function readSnapshot(): Promise<Snapshot> {
  const index = await readIndex()
  const saved: Record<string, Record<string, unknown>> = {}
  await Promise.all(
    index.entries.map(async (name) => {
      try {
        const text = await keyValueStore.getItem(entryKey(name))
        const [slice = '', field = ''] = name.split('.')
        if (text) (saved[slice] ??= {})[field] = JSON.parse(text)
      } catch (error) {
        logInDevelopment(`can't read ${name}`, error)
      }
    }),
  )
  // The entries are what `writeEntries` made of a state of the same version.
  return { version: index.version, slices: saved }
}

export async function removeSnapshot(): Promise<void> {
  const { entries } = await readIndex()
  await keyValueStore.multiRemove([...entries.map(entryKey), key])
}

/** Everything of the state that is saved, by name. */
export function entriesOf(state: Snapshot['slices']): [name: string, value: unknown][] {
  return slices.flatMap((slice) =>
    Object.entries(state[slice] ?? {}).map(([field, value]): [string, unknown] => [
      `${slice}.${field}`,
      value,
    ]),
  )
}

function textOf(value: unknown): string {
  const text: string | undefined = JSON.stringify(value)
  return text === undefined || text.length > longestText ? '' : text
}

/** `index` names all entries of the snapshot; it is left out while they are the same as before. */
export function writeEntries(
  entries: readonly (readonly [name: string, value: unknown])[],
  index?: Iterable<string>,
): Promise<void> {
  const texts = entries.map(([name, value]) => [entryKey(name), textOf(value)] as const)
  return keyValueStore.multiSet(
    index ? [...texts, [key, JSON.stringify({ version, entries: [...index] })]] : texts,
  )
}
