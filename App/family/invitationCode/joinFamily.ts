import { sendRequest } from '#/services/requests'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { getMotherProfile } from '#/storage/profile'

import { codeRefusalText } from './codeRefusal'

interface Joining {
  hasJoined: boolean
  /** The server's reason, for the user. */
  refusal?: string
}

export async function joinFamily(
  { dispatch, getState }: RootStore,
  code: string,
): Promise<Joining> {
  const profile = await getMotherProfile()
  if (!profile || !getState().app.isInternetAvailable) return { hasJoined: false }
  const name = profile.mother?.name ?? ''
  const { kind } = await sendRequest(dispatch, UserActions.caregiverActivation({ name, code }))
  // Back in front, the dashboard loads the family's entries, and its members if they don't arrive now.
  // Also after a failure: when the reply to an accepted code is lost, its repetition is refused.
  GetterSetter.setDashboardLoaded(false)
  if (kind !== 'success') {
    return {
      hasJoined: false,
      refusal: codeRefusalText(getState().user.caregiverActivationResponse),
    }
  }

  logInBackground(Constants.CAREGIVER_EVENT, {
    accept_invitation: Constants.MOM_TO_CAREGIVER,
  })
  await Promise.all([
    sendRequest(dispatch, UserActions.caregiverFamilyInfo()),
    // The user may have gone back to the list of babies before the server answered.
    sendRequest(dispatch, HomeActions.getMyBabies()),
  ])
  return { hasJoined: true }
}
