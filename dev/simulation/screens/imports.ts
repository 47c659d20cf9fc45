/** Entries that reach the app without a screen. */
import { importSessions } from '#/outside/links/importSessions'
import { saveFromWatch } from '#/outside/watch/saveFromWatch'
import { type WatchEntry } from '#/outside/watch/watchRequest'
import { files } from '#/platform/files'
import { postDeviceHours } from '#/pumps/link/deviceHours'
import { type PumpSessionRecord } from '#/pumps/link/protocols/sessionRecord'
import { storeSessions } from '#/pumps/link/sessions/storeSessions'
import { classify } from '#/pumps/link/variants'
import { findBaby } from '#/services/entries/findBaby'
import { uuidV4 } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { latestSession, type PumpingFormData } from '#/state/home/pumpSessions'

import { openScreen, store } from './shared'

export const selectedBaby = () => findBaby(store().getState().home.selected_baby)

export const userName = () => store().getState().user.userProfile?.mother?.username

/** Resolves to the ids that the watch may forget. */
export async function takeFromWatch(entries: readonly WatchEntry[]) {
  return (await saveFromWatch(store(), entries, openScreen())).kept.map(({ id }) => id)
}

/** Resolves to whether the user is told of no failure. */
export async function importSheet(file: Uint8Array) {
  await files.write('cache/shared', file)
  const context = { store: store(), stopped: openScreen() }
  const notice = await importSessions(context, files.addressOf('cache/shared'))
  return notice === undefined || notice === 'import_excel_file.imported_successfully'
}

interface PumpOfAccount {
  account: string
  pumpId: string
}

function linkTo(pump: PumpOfAccount) {
  const model = classify({ advertised: 'Verdane', registered: 'Verdane', chosen: null })
  return { ...pump, model, store: store(), show() {}, stopped: openScreen() }
}

/** Resolves to whether the records are stored. */
export const importRecords = async (pump: PumpOfAccount, records: readonly PumpSessionRecord[]) => {
  const sessions = records.map((record) => ({ record }))
  return (await storeSessions(linkTo(pump), sessions)) !== undefined
}

/** A session that ended while this phone was linked to the pump takes what was `entered` meanwhile. */
export async function takeLiveSession(
  pump: PumpOfAccount,
  record: PumpSessionRecord,
  entered: PumpingFormData = {},
) {
  const { dispatch, getState } = store()
  dispatch(HomeActions.beginPumpSession({ ...record, id: uuidV4(), pumpId: pump.pumpId }))
  const session = latestSession(getState().home, pump.pumpId)
  if (!session) return false
  const form = { ...session.form, ...entered }
  dispatch(HomeActions.changePumpSession(session.id, { form }))
  return (await storeSessions(linkTo(pump), [{ record, session }], 'connected')) !== undefined
}

/** As the link does with the running hours that the pump reports. */
export const reportHours = (pump: PumpOfAccount, hours: number) =>
  postDeviceHours(linkTo(pump), hours)

export { idsOf } from '#/pumps/link/sessions/sessionRules'
