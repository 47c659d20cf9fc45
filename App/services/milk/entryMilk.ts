/** What has become of the milk that a pumping session has stored. */
import { type Tracking } from '#/storage/records'

type Session = Pick<Tracking, 'inventory' | 'savedMilk'>

/** A deleted container stays linked until the server has heard of it, and doesn't count. */
export const linkedContainer = ({ inventory }: Session) =>
  inventory && !inventory.isDeleted ? inventory : undefined

/** The milk was used or thrown away: the session's amounts can't be changed, nor can it be deleted. */
export const isMilkGone = (session: Session) => session.savedMilk && !linkedContainer(session)
