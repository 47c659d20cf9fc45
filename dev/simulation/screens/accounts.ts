/** The ways into an account and out of it. */
import { signIn } from '#/account/signIn/signIn'
import { logOut as leave } from '#/account/signOut/logOut'
import { deleteAccount as askForDeletion, finishDeletion } from '#/account/signOut/deleteAccount'
import { http } from '#/platform/http'
import { Constants } from '#/shell/constants'

import { store } from './shared'

export const isSignedIn = () => store().getState().app.signedIn

/** The signal of the sign-in's screen aborts when the user gives up. */
export const logIn = async (screen = new AbortController().signal) =>
  (await signIn(store(), screen)) === 'signedIn'

export const logOut = () => leave(store())

/** A page in a web view shares the app's cookies, and can open a session there that isn't the user's. */
export const takeForeignSession = (refreshToken: string) =>
  http.send({ method: 'GET', url: `${Constants.BASE_URL}oauth?refresh_token=${refreshToken}` })

export async function deleteAccount() {
  if (await askForDeletion(store())) await finishDeletion(store())
}
