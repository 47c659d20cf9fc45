/** Signs the user out when her session can't be renewed, or is another account's for good. */
import { call, put, select, takeEvery } from 'typed-redux-saga'

import { now } from '#/platform/clock'
import { GlobalConstants } from '#/shell/constants'
import { oneDay, oneMinute } from '#/shell/dates'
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

/** Milliseconds. A session that is lost longer after a failed deletion may just have run out. */
const shortestSession = 7 * oneDay

/** Goes by the action: the failure of the request itself overwrites the slice's `message` at once. */
function* signOutIfLost({ message }: ReturnType<typeof UserActions.getLoginFailure>) {
  if (!meansLostSession(message) || !(yield* select(AppSelectors.isSignedIn))) return
  const username = (yield* select(UserSelectors.userProfile))?.mother?.username
  if (username) yield* call(rememberUser, username)
  const deletion = yield* select(AppSelectors.accountDeletion)
  if (username && deletion?.step === 'asked') {
    // The answer to the deletion was lost. This one says the same.
    const isDeleted =
      deletion.account === username && Math.abs(now() - deletion.askedAt) < shortestSession
    yield* put(
      AppActions.noteDeletion(isDeleted ? { step: 'confirmed', account: username } : undefined),
    )
  }
  yield* put(AppActions.loggedOut())
}

/** Milliseconds that a server may go on working at a deletion whose request was given up. */
const longestDeletion = 5 * oneMinute

/** An account that still has its profile by then was not deleted, and can lose its session like any other. */
function* forgetFailedDeletion() {
  const deletion = yield* select(AppSelectors.accountDeletion)
  // Noted by a clock that was ahead, its moment may still lie in the future.
  if (deletion?.step !== 'asked' || Math.abs(now() - deletion.askedAt) < longestDeletion) return
  yield* put(AppActions.noteDeletion())
}

/** The shop's page, for one, stays open behind the other tabs, and can sign in as somebody else. */
function* doubtAfterAbsence({ appState }: ReturnType<typeof AppActions.checkAppState>) {
  if (appState === 'background') yield* call(noteAbsence)
}

export function* watchForLostSession() {
  yield* takeEvery(AppTypes.CHECK_APP_STATE, doubtAfterAbsence)
  yield* takeEvery(UserTypes.GET_LOGIN_FAILURE, signOutIfLost)
  yield* takeEvery(UserTypes.GET_USER_PROFILE_SUCCESS, forgetFailedDeletion)
}
