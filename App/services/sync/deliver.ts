/** The one way by which records reach the server. */
import { now } from '#/platform/clock'
import { timestampOf } from '#/shell/dates'
import { removeGone } from '#/storage/merge'
import { type StoredRecords } from '#/storage/records'
import { keyIn, tables, type UploadedType } from '#/storage/tables'
import { isChangedSince, markMoment, reserveUpload } from '#/storage/underway'
import { getUnsentById } from '#/storage/unsent'
import { getMaybeKnown, noteAttempts, withdrawAttempts } from '#/storage/versions'
import { markSent } from '#/storage/writes'

import { type Courier, type Line, type Receipt } from './couriers'

export interface Delivery<Type extends UploadedType> {
  /** `successIds` also names the records for which nothing is left to be sent. */
  readonly receipt: Receipt
  /** The records that others have deleted. */
  readonly gone: readonly string[]
  /** What was sent: the phone's changes, laid over the server's newest copies. */
  readonly sent: readonly StoredRecords[Type][]
}

interface Options {
  /** Whether somebody still waits, who tells the user that a record is gone. */
  isWatched?: () => boolean
}

/**
 * Asks for the newest copies of the records that the server may have, and sends the whole. A record's
 * first upload needs no question.
 */
export async function deliver<Type extends UploadedType>(
  line: Line,
  courier: Courier<Type>,
  ids: readonly string[],
  { isWatched = () => false }: Options = {},
): Promise<Delivery<Type>> {
  const { type } = courier
  const release = reserveUpload(ids)
  try {
    const maybeKnown = await getMaybeKnown(type, ids)
    const askedAt = markMoment()
    const isAsked = maybeKnown.length > 0
    const answer = isAsked ? await courier.ask(line, maybeKnown) : undefined
    if (isAsked && !answer) return { receipt: { kind: 'unanswered' }, gone: [], sent: [] }
    const { gone = [] } = answer ?? {}
    await removeGone(type, gone, { isTold: isWatched() })

    const unsent = await getUnsentById(type, ids)
    const idOf = (record: StoredRecords[Type]) => keyIn(tables[type], record)
    const settled = ids.filter((id) => !unsent.some((record) => idOf(record) === id))
    // The answer was not taken for what the user has changed since the question. That waits for the next one.
    const isOutdated = (id: string) =>
      isChangedSince(askedAt, id) && maybeKnown.some((asked) => asked.id === id)
    const records = unsent.filter((record) => !isOutdated(idOf(record)))
    if (records.length === 0) {
      return { receipt: { kind: 'success', answer: { successIds: settled } }, gone, sent: [] }
    }
    await noteAttempts(type, records)
    const receipt = await courier.upload(line, records, answer)
    if (receipt.kind === 'refused') await withdrawAttempts(type, records)
    if (receipt.kind !== 'success') return { receipt, gone, sent: records }
    const named = receipt.answer?.successIds ?? []
    const taken = records.filter((record) => named.includes(idOf(record)))
    await markSent(type, taken, timestampOf(now()))
    const successIds = [...taken.map(idOf), ...settled]
    return { receipt: { kind: 'success', answer: { successIds } }, gone, sent: records }
  } finally {
    release()
  }
}
