/** Signs the user out when her session can't be renewed. */
import { call, put, select, takeEvery } from 'typed-redux-saga'

import { GlobalConstants } from '#/shell/constants'
import { storeText } from '#/shell/storedValues'
import { AppActions, AppSelectors } from '#/state/app'
import { type UserActions, UserSelectors, UserTypes } from '#/state/user'
import { meansLostSession } from '#/state/user/account'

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

export function* watchForLostSession() {
  yield* takeEvery(UserTypes.GET_LOGIN_FAILURE, signOutIfLost)
}
