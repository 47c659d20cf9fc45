import { type Store } from '@reduxjs/toolkit'

import { ModuleWithEmitter, type WidgetRecordPair } from '#/platform/extensions'
import { isIos } from '#/platform/os'
import { widgets } from '#/platform/widgets'
import { getDateTimePattern } from '#/shell/dates'
import { type RootState } from '#/state/rootState'
import { coalesce } from '#/storage/queue'

import { followLatest, signedInUser } from '../latest'

import { homeFace } from './homeFace'
import { clearLockScreen } from './lockScreen'
import { loggedOutRecords, returnMilkData } from './widgetRecords'

function sendDataToWidget(records: WidgetRecordPair): void {
  if (!isIos) return ModuleWithEmitter.saveWidgetData(records)
  ModuleWithEmitter.receiveWidgetData(records.virtualStorage)
  ModuleWithEmitter.receiveWidgetData(records.lastSession)
}

/** Keeps the home-screen widget up to date, until the result is called. */
export function keepWidgetData(store: Store<RootState>): () => void {
  let isFirst = true

  async function refresh() {
    const state = store.getState()
    const { selected_baby, trackingApiSuccess } = state.home
    const isNewTracking = isFirst ? undefined : Boolean(trackingApiSuccess)
    isFirst = false
    const user = signedInUser(state)
    const records = user
      ? await returnMilkData(user, selected_baby.babyId ?? '', isNewTracking)
      : loggedOutRecords(isNewTracking)
    const datePattern = await getDateTimePattern()
    // The user has changed meanwhile, which brings a refresh of its own.
    if (signedInUser(store.getState()) !== user) return
    sendDataToWidget(records)
    // A session can also end while the app is closed, with a stopwatch still showing.
    if (!store.getState().app.signedIn) clearLockScreen()
    await widgets.showHome(homeFace(records, datePattern))
  }

  return followLatest(
    store,
    coalesce(() => refresh().catch(console.warn)),
  )
}
