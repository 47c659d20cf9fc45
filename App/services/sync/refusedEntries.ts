/**
 * Entries that were confirmed as saved and that the server then refused to the outbox. They stay on
 * the phone and are sent again from time to time; the user is told once for each state of an entry.
 */
import { keyValueStore } from '#/platform/keyValueStore'
import { type Tracking } from '#/storage/records'
import { createSignal } from '#/storage/signal'
import { changeStoredList, readStoredList } from '#/storage/storedList'
import { getUnsent } from '#/storage/unsent'

export interface Refusal {
  readonly entry: Tracking
  /** The server's text for the user. */
  readonly reason?: string
}

interface Noted extends Refusal {
  readonly isTold: boolean
}

const keyOf = (account: string) => `refused_entries_${account}`

/** Without the milk container: moving or using that is no change of the entry. */
const stateOf = ({ inventory, ...entry }: Tracking) => JSON.stringify(entry)

const statesOf = (refusals: readonly Refusal[]) =>
  new Set(refusals.map(({ entry }) => stateOf(entry)))

/** Leaves out the entries that have been sent, changed or deleted since. */
async function stillUnsent(account: string) {
  const states = new Set((await getUnsent('Tracking', account)).map(stateOf))
  return ({ entry }: Refusal) => states.has(stateOf(entry))
}

const signal = createSignal<void>()

/** Calls back when a pass has ended with refusals. */
export const onRefusals = signal.subscribe

export async function noteRefusals(account: string, refusals: readonly Refusal[]): Promise<void> {
  if (refusals.length === 0) return
  const isUnsent = await stillUnsent(account)
  await changeStoredList<Noted>(keyOf(account), (noted) => {
    const known = statesOf(noted)
    const added = refusals.filter(({ entry }) => !known.has(stateOf(entry)))
    return [...noted, ...added.map((refusal) => ({ ...refusal, isTold: false }))].filter(isUnsent)
  })
  signal.emit()
}

export async function getUntoldRefusals(account: string): Promise<Refusal[]> {
  const untold = (await readStoredList<Noted>(keyOf(account))).filter(({ isTold }) => !isTold)
  return untold.length === 0 ? [] : untold.filter(await stillUnsent(account))
}

export async function markTold(account: string, refusals: readonly Refusal[]): Promise<void> {
  const told = statesOf(refusals)
  await changeStoredList<Noted>(keyOf(account), (noted) =>
    noted.map((each) => (told.has(stateOf(each.entry)) ? { ...each, isTold: true } : each)),
  )
}

export function dropRefusals(account: string): Promise<void> {
  return keyValueStore.removeItem(keyOf(account))
}
