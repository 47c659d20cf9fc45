import { crashReports } from '#/platform/crashReports'

import { type LinkContext } from '../context'

import { Recorder } from './recorder'

/**
 * The pump was removed, and won't be asked for its records. If it was last seen in a session, that is saved
 * now, with what was entered for it.
 */
export async function saveLastSession(link: LinkContext): Promise<void> {
  try {
    const recorder = await Recorder.open(link)
    await recorder.saveWithoutRecords()
  } catch (error) {
    crashReports.recordError(error, 'Session of a removed pump')
  }
}
