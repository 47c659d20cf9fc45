/** How long the screen of an idle pump offers the form of the last session. */
import { oneHour, oneMinute } from '#/shell/dates'
import { latestSession, type PumpSession } from '#/state/home/pumpSessions'

/** The clock may have been set back. */
const isWithin = (length: number, moment: number, now: number) => Math.abs(now - moment) <= length

type Times = Pick<PumpSession, 'start' | 'duration' | 'end'>

/** By then the milk is measured, and the next amount is another session's. */
export const isLongOver = ({ start, duration, end = start + duration }: Times, now: number) =>
  !isWithin(oneHour, end * 1000, now)

/** She may look from the field to the bottle and back. */
const typingPause = 5 * oneMinute

/**
 * The session that the pump has under way or had last. One that is long over is offered only while something
 * has yet to be carried into its entry, or while she is typing.
 */
export function offeredSession(
  home: Parameters<typeof latestSession>[0],
  pumpId: string | null | undefined,
  now: number,
): PumpSession | undefined {
  const last = latestSession(home, pumpId)
  if (!last?.entryId || Object.keys(last.form).length > 0) return last
  const isTyping = isWithin(typingPause, last.usedAt ?? 0, now)
  return isLongOver(last, now) && !isTyping ? undefined : last
}
