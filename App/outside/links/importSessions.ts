/**
 * Imports a spreadsheet of pump sessions. They are stored first and sent then, so whatever becomes of
 * the upload, the outbox has what the server hasn't.
 */
import { type Store } from '@reduxjs/toolkit'

import { type TextKey } from '#/i18n'
import { crashReports } from '#/platform/crashReports'
import { files, pathIn } from '#/platform/files'
import { memberIdOf, trackedByOf, userNameOf } from '#/services/entries/author'
import { findBaby } from '#/services/entries/findBaby'
import { entries as entryCourier, lineUntil } from '#/services/sync/couriers'
import { deliver } from '#/services/sync/deliver'
import { toEntryUpload } from '#/services/sync/uploads'
import { Constants } from '#/shell/constants'
import { appendTimeZone } from '#/shell/dates'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { getEntriesById, getKnownIds } from '#/storage/entries'
import { orThrow } from '#/storage/failure'
import { createQueue } from '#/storage/queue'
import { createAllTrackedItems } from '#/storage/trackings'
import { markMoment, reserveUpload } from '#/storage/underway'

import { readWorkbook } from './readWorkbook'
import { sessionsOf, type SheetSession } from './sheetRules'

export interface ImportContext {
  store: Store<RootState>
  /** Aborted at the sign-out. */
  stopped: AbortSignal
}

/** What the user is told of an import, if anything. */
type Notice = TextKey | undefined

const copyPath = pathIn('documents', 'yourExcelFile.xlsx')

/** Imports share the one copy, and a later one has to see what an earlier one has stored. */
const inTurn = createQueue()

async function extractDataFromExcel(address: string, userName: string) {
  try {
    await files.copy(address, copyPath)
    return sessionsOf(await readWorkbook(await files.read(copyPath)), userName)
  } catch (error) {
    console.log('The spreadsheet could not be read', error)
    return undefined
  } finally {
    await files.remove(copyPath).catch(() => undefined)
  }
}

async function saveBulkTrackings(
  { store, stopped }: ImportContext,
  sessions: readonly SheetSession[],
  userId: string,
): Promise<Notice> {
  const known = await getKnownIds(sessions.map(({ id }) => id))
  const fresh = sessions.filter(({ id }) => !known.has(id))
  if (fresh.length === 0) return undefined
  const baby = await findBaby(store.getState().home.selected_baby)
  if (!baby) return 'generic.add_new_baby'
  const uploads = await Promise.all(
    fresh.map(async ({ start, ...session }) => {
      return { ...session, babyId: baby.babyId, trackAt: await appendTimeZone(start) }
    }),
  )
  if (stopped.aborted) return undefined

  const memberId = memberIdOf(store.getState())
  const ids = uploads.map(({ id }) => id)
  // The write wakes the outbox, which would send them too.
  const release = reserveUpload(ids)
  try {
    const rows = uploads.map((upload) => ({ ...upload, memberId, userId, isSync: false }))
    await orThrow(createAllTrackedItems(rows, markMoment()))
    // A download may have brought one of them meanwhile, which the write has left as it is.
    const entries = (await getEntriesById(ids)).filter(({ isSync }) => !isSync)
    const canSend = store.getState().app.isInternetAvailable && !stopped.aborted
    if (entries.length === 0 || !canSend) return undefined

    const extra = {
      trackingMode: Constants.TRACKING_MODE_WATCH,
      trackedBy: trackedByOf(baby, memberId),
      isFromEdit: false,
    } as const
    // Another phone may have imported them before, and somebody may have corrected them since.
    const { receipt } = await deliver(
      lineUntil(stopped, store),
      {
        ...entryCourier,
        upload: ({ request }, sessions) =>
          request(HomeActions.trackingApi({ trackings: sessions.map(toEntryUpload) }, extra)),
      },
      entries.map(({ id }) => id),
    )
    return receipt.kind === 'success' ? 'import_excel_file.imported_successfully' : undefined
  } finally {
    release()
  }
}

/** Imports the file at an address. Never rejects. */
export function importSessions(context: ImportContext, address: string): Promise<Notice> {
  return inTurn(async (): Promise<Notice> => {
    const userName = await userNameOf(context.store.getState())
    const sessions = await extractDataFromExcel(address, userName)
    if (!sessions) return 'import_excel_file.unsupported_file'
    return saveBulkTrackings(context, sessions, userName)
  }).catch((error: unknown) => {
    crashReports.recordError(error, 'Import of sessions')
    return 'generic.error_message'
  })
}
