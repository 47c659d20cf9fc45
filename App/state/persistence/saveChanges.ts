import { type Store } from '@reduxjs/toolkit'
import { AppState } from 'react-native'

import { beforeRestart } from '#/platform/restart'

import { type RootState } from '../rootState'

import { logInDevelopment } from './logInDevelopment'
import { entriesOf, type Entry, shortestFirst, type Snapshot, writeEntries } from './snapshot'
import { storePersistConfig } from './storePersistConfig'

/**
 * Writes every change of a saved slice to the phone: a fraction of a second later, and at once when
 * a stopwatch changes, the app leaves the screen or is about to restart. `snapshot` is what the phone
 * holds, `initial` what it need not hold.
 */
export function saveChanges(store: Store<RootState>, snapshot: Snapshot, initial: RootState): void {
  const written = new Map([...entriesOf(initial), ...entriesOf(snapshot.slices)])
  const names = new Set(snapshot.names)
  let isIndexCurrent = snapshot.version === storePersistConfig.version
  let timer: ReturnType<typeof setTimeout> | undefined
  let writing: Promise<unknown> = Promise.resolve()

  function write() {
    clearTimeout(timer)
    timer = undefined
    const current = new Map(entriesOf(store.getState()))
    // A key that the state has lost, as when another account signs in, is emptied on the phone too.
    const changed = [...new Set([...current.keys(), ...names])]
      .map((name): Entry => [name, current.get(name)])
      .filter(([name, value]) => value !== written.get(name))
    if (changed.length === 0) return
    for (const [name, value] of changed) {
      written.set(name, value)
      if (!names.has(name)) isIndexCurrent = false
      names.add(name)
    }
    const writingThese = writeEntries(changed, isIndexCurrent ? undefined : names).catch(
      (error: unknown) => {
        logInDevelopment('not written together', error)
        // A newer value may have been written since.
        return writeOneByOne(changed.filter(([name, value]) => written.get(name) === value))
      },
    )
    writing = Promise.all([writing, writingThese])
    isIndexCurrent = true
  }

  /**
   * The phone refuses a write when it has no room for one of its values. The others must not be lost
   * with that one, least of all the short ones of a running stopwatch. The next change tries again.
   */
  function writeOneByOne(entries: readonly Entry[]): Promise<unknown> {
    return Promise.all([
      writeEntries([], names).catch(() => (isIndexCurrent = false)),
      ...shortestFirst(entries).map((entry) =>
        writeEntries([entry]).catch(() => written.delete(entry[0])),
      ),
    ])
  }

  function writeSoon() {
    timer ??= setTimeout(write, storePersistConfig.delay)
  }

  let before = store.getState().timer
  function onChange() {
    writeSoon()
    const { timer: stopwatches } = store.getState()
    if (stopwatches === before) return
    before = stopwatches
    // A pause that was lost would count on until the next start. What the same press changes after this
    // goes into the same write.
    void Promise.resolve().then(write)
  }

  writeSoon()
  store.subscribe(onChange)
  AppState.addEventListener('change', (state) => {
    if (state !== 'active') write()
  })
  beforeRestart(() => {
    write()
    return writing
  })
}
