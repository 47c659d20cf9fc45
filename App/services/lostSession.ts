/** Signs the user out when her session can't be renewed, or is another account's for good. */
import { call, put, select, takeEvery } from 'typed-redux-saga'

import { GlobalConstants } from '#/shell/constants'
import { storeText } from '#/shell/storedValues'
import { AppActions, AppSelectors, AppTypes } from '#/state/app'
import { type UserActions, UserSelectors, UserTypes } from '#/state/user'
import { meansLostSession } from '#/state/user/account'

import { noteAbsence } from './server/sessionOwner'

/** Whoever signs in next may be somebody else. */
function rememberUser(username: string): void {
  const key = GlobalConstants.USER_LAST_LOGGEDIN_EMAIL
  void storeText(key, username)
}

/** Goes by the action: the failure of the request itself overwrites the slice's `message` at once. */
function* signOutIfLost({ message }: ReturnType<typeof UserActions.getLoginFailure>) {
  if (!meansLostSession(message) || !(yield* select(AppSelectors.isSignedIn))) return
  const username = (yield* select(UserSelectors.userProfile))?.mother?.username
  if (username) yield* call(rememberUser, username)
  yield* put(AppActions.loggedOut())
}

/** The shop's page, for one, stays open behind the other tabs, and can sign in as somebody else. */
function* doubtAfterAbsence({ appState }: ReturnType<typeof AppActions.checkAppState>) {
  if (appState === 'background') yield* call(noteAbsence)
}

export function* watchForLostSession() {
  yield* takeEvery(AppTypes.CHECK_APP_STATE, doubtAfterAbsence)
  yield* takeEvery(UserTypes.GET_LOGIN_FAILURE, signOutIfLost)
}
