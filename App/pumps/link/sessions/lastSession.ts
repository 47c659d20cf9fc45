import { crashReports } from '#/platform/crashReports'

import { type LinkContext } from '../context'

import { Recorder } from './recorder'

/**
 * The pump was removed. If it was last seen in a session, that is saved now, with what was entered for it:
 * the pump won't be asked for its record, and the next pump's session would get the amounts.
 */
export async function saveLastSession(link: LinkContext): Promise<void> {
  const { watchedSession, plivaData, verdaneData } = link.store.getState().home
  if (watchedSession?.pumpId !== link.pumpId) return
  // Read at once, since the next pump's values take their place.
  const live = link.model.group ? plivaData : verdaneData
  const seen = {
    duration: Number(live?.timer ?? 0),
    level: Number(live?.pumpLevel ?? 0),
    phase: Number(live?.phaseLevel ?? 0),
    ...(!link.model.group && { pattern: Number(verdaneData?.rhythemLevel ?? 0), goalTime: 0 }),
  }
  try {
    const recorder = await Recorder.open(link)
    await recorder.saveWithoutRecord(seen)
  } catch (error) {
    crashReports.recordError(error, 'Session of a removed pump')
  }
}
