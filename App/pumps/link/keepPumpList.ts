import { type Store } from '@reduxjs/toolkit'

import { sendInBackground } from '#/services/requests'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'

/**
 * Brings the store's list of pumps up to date. Resolves to whether it is. The link and the screens follow
 * the store, so they also hear of a pump that another phone has removed or renamed.
 */
export async function refreshPumpList({ dispatch, getState }: Store<RootState>): Promise<boolean> {
  const outcome = await sendInBackground(dispatch, HomeActions.getPumpList())
  const isSignedOut = !getState().user.userProfile?.mother
  if (outcome.kind !== 'success' || isSignedOut) return false
  dispatch(HomeActions.getPumpListSuccess(outcome.answer))
  return true
}

/**
 * Asks for the registered pumps as soon as there is a profile and a network, and again at the next such
 * occasion if that fails. A user with pumps gets them anew on each return to the app, since another
 * phone may have taken records meanwhile. Returns the function that ends it.
 */
export function keepPumpList(store: Store<RootState>): () => void {
  let isAsked = false
  let wasReady = false
  let wasAway = false
  let wasRegistered = store.getState().home.addPumpSuccess

  async function askForList() {
    isAsked = true
    isAsked = await refreshPumpList(store)
  }

  function look() {
    const { app, home, user } = store.getState()
    const isReady = Boolean(user.userProfileSuccess && app.isInternetAvailable)
    const isAway = app.appState === 'background'
    const isBack = wasAway && !isAway && Boolean(home.scannedList?.length)
    const isListDue = isReady && (isBack || (!wasReady && !isAsked))
    const isProfileDue = home.addPumpSuccess && !wasRegistered
    wasReady = isReady
    wasAway = isAway
    wasRegistered = home.addPumpSuccess
    if (isListDue) void askForList()
    if (isProfileDue) store.dispatch(UserActions.getUserProfile())
  }

  look()
  return store.subscribe(look)
}
