/**
 * The files of this folder do what the screens do when the user saves, deletes or opens something.
 * Each function resolves to whether the screen would report success.
 */
import { type Action } from '@reduxjs/toolkit'

import { type RequestType, sendRequest } from '#/services/requests'
import { rootStore } from '#/shell/root/rootStore'

let started: ReturnType<typeof rootStore>['store'] | undefined

/** The store of this start of the app; the first call makes it. */
export const store = () => (started ??= rootStore().store)

export const isOnline = () => store().getState().app.isInternetAvailable

/** Whether the server accepted the request. */
export async function succeeds(request: Action<RequestType>): Promise<boolean> {
  return (await sendRequest(store().dispatch, request)).kind === 'success'
}

/** The signal of a screen that stays open. */
export const openScreen = () => new AbortController().signal
