/**
 * The files of this folder do what the screens do when the user saves, deletes or opens something.
 * Each function resolves to whether the screen would report success.
 */
import { type Action } from '@reduxjs/toolkit'

import { type RequestType, sendRequest } from '#/services/requests'
import { rootStore } from '#/shell/root/rootStore'

let started: ReturnType<typeof rootStore> | undefined

/** The store of this start of the app; the first call makes it. */
export const store = () => (started ??= rootStore())

export const isOnline = () => store().getState().app.isInternetAvailable

/** Whether the server accepted the request. */
export async function succeeds(request: Action<RequestType>): Promise<boolean> {
  return (await sendRequest(store().dispatch, request)).kind === 'success'
}

export function owner() {
  const mother = store().getState().user.userProfile?.mother
  return { userId: mother?.username ?? '', memberId: mother?.memberId ?? '' }
}
