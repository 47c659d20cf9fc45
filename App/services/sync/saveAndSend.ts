/**
 * How a screen saves what the server gets too: on the phone first, so that the end of the app can't lose
 * it, and then through `deliver`. If that goes unanswered, the outbox goes on with it.
 */
import { type Store } from '@reduxjs/toolkit'

import { AppActions } from '#/state/app'
import { type RootState } from '#/state/rootState'
import { recordsChanged } from '#/storage/changes'
import { type UploadedType } from '#/storage/tables'
import { isBeingUploaded, reserveUpload, untilUploaded } from '#/storage/underway'
import { undoable } from '#/storage/undo'

import { withPatience } from '../entries/patience'
import { sendInBackground } from '../requests'
import { unanswered } from '../server/outcomes'

import { type Courier, type Line } from './couriers'
import { deliver } from './deliver'

/** What became of a change. */
export type Sending =
  | { readonly kind: 'accepted' | 'offline' | 'unanswered' }
  /** Another phone has deleted the record, and it has left this one too. */
  | { readonly kind: 'gone' }
  /** The change was taken back, unless it was to be kept. `message` is the server's text for the user, if it gave one. */
  | { readonly kind: 'refused'; readonly message?: string }

/** The phone has the change, and so has the server, or it gets it later. */
export const isKept = ({ kind }: { kind: string }) =>
  ['accepted', 'offline', 'unanswered'].includes(kind)

interface Change<Type extends UploadedType> {
  courier: Courier<Type>
  id: string
  /** Rejects when the phone can't write. */
  write: () => Promise<void>
  /** The ids of milk containers that are written too. The outbox sends them once the record is sent. */
  containers?: readonly string[]
  /** Aborted when the screen closes: nobody waits for the server then. */
  screen?: AbortSignal
  /**
   * When the change is taken back: if the server refuses it, or unless it has taken it. In the second case
   * the user is told to try again later.
   */
  undone?: 'ifRefused' | 'unlessTaken' | 'never'
}

let underWay = 0

/** The phone is saving something, and the user has yet to hear what becomes of it. */
export const isSaveUnderWay = (): boolean => underWay > 0

export async function countAsSave<Result>(save: () => Promise<Result>): Promise<Result> {
  underWay += 1
  try {
    return await save()
  } finally {
    underWay -= 1
  }
}

export function saveAndSend<Type extends UploadedType>(
  store: Store<RootState>,
  change: Change<Type>,
): Promise<Sending> {
  const write = async () => {
    await change.write()
    if (change.undone !== 'unlessTaken') store.dispatch(AppActions.changeKept())
  }
  return countAsSave(async () => {
    if (store.getState().app.isInternetAvailable) return saveOnline(store, { ...change, write })
    await write()
    return { kind: 'offline' }
  })
}

async function saveOnline<Type extends UploadedType>(
  store: Store<RootState>,
  {
    courier,
    id,
    write,
    containers = [],
    screen = new AbortController().signal,
    undone = 'ifRefused',
  }: Change<Type>,
): Promise<Sending> {
  if (undone === 'unlessTaken') {
    // Left to the outbox, it would count as failed. So it waits for an older state that is on its way.
    if (!(await withPatience(untilUploaded(id), screen))) return { kind: 'unanswered' }
  }
  const isSentElsewhere = isBeingUploaded(id)
  const release = reserve([id, ...containers])
  let running: Promise<unknown> | undefined
  try {
    const undo = await undoable(
      [{ type: courier.type, id }, ...containers.map((each) => containerOf(each))],
      write,
    )
    let isWatched = true
    // An upload that is running carries an older state. The outbox sends this one after it.
    const delivery = isSentElsewhere
      ? undefined
      : deliver(...inOwnSession(store, courier), [id], { isWatched: () => isWatched })
    const delivered = delivery && (await withPatience(delivery, screen))
    isWatched = false
    if (!delivered) running = delivery
    const receipt = delivered?.receipt ?? { kind: 'unanswered' }
    const isTaken = receipt.kind === 'success' && receipt.answer?.successIds?.includes(id)
    const isFailed = undone === 'unlessTaken' ? !isTaken : receipt.kind === 'refused'
    if (isFailed && undone !== 'never') await undo()
    if (delivered?.gone.includes(id)) return { kind: 'gone' }
    if (receipt.kind === 'refused') return receipt
    return { kind: isTaken ? 'accepted' : 'unanswered' }
  } finally {
    if (running) void running.then(release, release)
    else release()
  }
}

/** The write wakes the outbox, which would send these records too. It has its turn afterwards. */
function reserve(ids: readonly string[]): () => void {
  const release = reserveUpload(ids)
  return () => {
    release()
    recordsChanged(new Set())
  }
}

const containerOf = (id: string) => ({ type: 'VirtualFreezerSchema', id }) as const

const accountIn = ({ user }: RootState) => user.userProfile?.mother?.username

/** Another account's session must not carry this one's records. */
function inOwnSession<Type extends UploadedType>(
  { dispatch, getState }: Store<RootState>,
  courier: Courier<Type>,
): [Line, Courier<Type>] {
  const account = accountIn(getState())
  const isOver = () => accountIn(getState()) !== account
  return [
    {
      request: async (action) => (isOver() ? unanswered : sendInBackground(dispatch, action)),
      getState,
    },
    // An entry's screen sends its upload itself, and not by the line.
    { ...courier, upload: async (...sent) => (isOver() ? unanswered : courier.upload(...sent)) },
  ]
}
