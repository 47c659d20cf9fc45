import { now } from '#/platform/clock'
import { isLongOver } from '#/sessions'
import { uuidV4 } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { latestSession } from '#/state/home/pumpSessions'

import { type LinkContext } from '../context'
import { type PumpSessionRecord } from '../protocols/sessionRecord'

/**
 * The screen of the idle pump offers the last session, to be corrected. That may have run out of range, so
 * that the phone knows only its record.
 */
export function takeForLatest(
  { store, pumpId }: Pick<LinkContext, 'store' | 'pumpId'>,
  { index, start, duration, level, phase, pattern }: PumpSessionRecord,
  entryId: string,
): void {
  const last = latestSession(store.getState().home, pumpId)
  const isLater = !last || (last.entryId !== entryId && start > last.start + last.duration)
  if (!isLater || isLongOver({ start, duration }, now())) return
  const seen = { index, start, duration, level, phase, pattern }
  store.dispatch(HomeActions.beginPumpSession({ id: uuidV4(), pumpId, ...seen, entryId, form: {} }))
}
