import { sendInBackground } from '#/services/requests'
import { HomeActions } from '#/state/home'
import { type PumpRecord } from '#/state/serverRecords'
import { isBeingUploaded } from '#/storage/underway'

import { isRemoved, pumpRecords } from '../registeredPumps'
import { type LinkContext } from './context'
import { refreshPumpList } from './keepPumpList'

/** The server's copy may hold more than is to be sent. */
function registrationOf({
  pumpId,
  pumpType,
  name,
  modelNumber,
  serialNumber,
  firmwareRevision,
  hardwareRevision,
  softwareRevision,
  lastRecordIndex,
}: PumpRecord): PumpRecord {
  const revisions = { firmwareRevision, hardwareRevision, softwareRevision }
  return { pumpId, pumpType, name, modelNumber, serialNumber, ...revisions, lastRecordIndex }
}

/**
 * Tells the server the running hours that a pump has reported. They go with the pump's registration, which
 * the server replaces as a whole, and which would register a removed pump anew. So the registration is
 * read first, and without it nothing is posted.
 */
export async function postDeviceHours(
  { store, pumpId, stopped }: LinkContext,
  deviceHours?: number,
): Promise<void> {
  const { dispatch, getState } = store
  if (deviceHours === undefined || !getState().app.isInternetAvailable) return
  if (!(await refreshPumpList(store)) || stopped.aborted) return
  // The user may be removing the pump at this very moment.
  const isGone = () => isBeingUploaded(pumpId) || isRemoved(getState(), pumpId)
  const pump = pumpRecords(getState())?.find((each) => each.pumpId === pumpId)
  if (!pump || isGone()) return
  const pumps = [{ ...registrationOf(pump), deviceHours }]
  await sendInBackground(dispatch, HomeActions.addPump({ pumps }))
  // If she has removed it meanwhile, the post may have reached the server last.
  if (!stopped.aborted && isGone()) await sendInBackground(dispatch, HomeActions.deletePump(pumpId))
}
