/**
 * The session that the pumping screen shows while the pump is idle, and that is corrected by what is entered
 * there: the pump's last one, for an hour after its end.
 */
import { now } from '#/platform/clock'
import { uuidV4 } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { latestSession, type PumpSession } from '#/state/home/pumpSessions'

import { type LinkContext } from '../context'
import { type PumpSessionRecord } from '../protocols/sessionRecord'

type OfPump = Pick<LinkContext, 'store' | 'pumpId'>

/** Seconds. */
const longestWait = 3600

const isPast = ({ start, duration }: Pick<PumpSession, 'start' | 'duration'>) =>
  now() / 1000 - start - duration > longestWait

/** A session of yesterday is no longer offered, unless something is still to be carried into its entry. */
export function forgetPastSession({ store, pumpId }: OfPump): void {
  const last = latestSession(store.getState().home, pumpId)
  if (!last?.entryId || Object.keys(last.form).length > 0) return
  if (isPast(last)) store.dispatch(HomeActions.forgetPumpSession(last.id))
}

/** The last session may have run out of range, so that the phone knows only its record. */
export function takeForLatest(
  { store, pumpId }: OfPump,
  { index, start, duration, level, phase, pattern }: PumpSessionRecord,
  entryId: string,
): void {
  const last = latestSession(store.getState().home, pumpId)
  const isLater = !last || (last.entryId !== entryId && start > last.start + last.duration)
  if (!isLater || isPast({ start, duration })) return
  const seen = { index, start, duration, level, phase, pattern }
  store.dispatch(HomeActions.beginPumpSession({ id: uuidV4(), pumpId, ...seen, entryId, form: {} }))
}
