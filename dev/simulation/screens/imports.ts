/** Entries that reach the app without a screen. */
import { importSessions } from '#/outside/links/importSessions'
import { saveFromWatch } from '#/outside/watch/saveFromWatch'
import { type WatchEntry } from '#/outside/watch/watchRequest'
import { files } from '#/platform/files'
import { type PumpSessionRecord } from '#/pumps/link/protocols/sessionRecord'
import { storeSessions } from '#/pumps/link/sessions/storeSessions'
import { classify } from '#/pumps/link/variants'
import { findBaby } from '#/services/entries/findBaby'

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

/** Resolves to whether the records are stored. */
export async function importRecords(
  pump: { account: string; pumpId: string },
  records: readonly PumpSessionRecord[],
) {
  const model = classify({ advertised: 'Verdane', registered: 'Verdane', chosen: null })
  const link = { ...pump, model, store: store(), show() {}, stopped: openScreen() }
  return (await storeSessions(link, records, {})) !== undefined
}

export { idsOf } from '#/pumps/link/sessions/sessionRules'
