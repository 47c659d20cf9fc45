import { type Store } from '@reduxjs/toolkit'

import { codeRefusalText } from './codeRefusal'
import { sendRequest } from '#/services/requests'
import { Analytics } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { getMotherProfile } from '#/storage/profile'

interface Joining {
  hasJoined: boolean
  /** The server's reason, for the user. */
  refusal?: string
}

export async function joinFamily(
  { dispatch, getState }: Store<RootState>,
  code: string,
): Promise<Joining> {
  const profile = await getMotherProfile()
  if (!profile || !getState().app.isInternetAvailable) return { hasJoined: false }
  const name = profile.mother?.name ?? ''
  const { kind } = await sendRequest(dispatch, UserActions.caregiverActivation({ name, code }))
  if (kind !== 'success') {
    return {
      hasJoined: false,
      refusal: codeRefusalText(getState().user.caregiverActivationResponse),
    }
  }

  void new Analytics().logEvent(Constants.CAREGIVER_EVENT, {
    accept_invitation: Constants.MOM_TO_CAREGIVER,
  })
  // Back in front, the dashboard loads the family's entries, and its members if they don't arrive now.
  GetterSetter.setDashboardLoaded(false)
  await sendRequest(dispatch, UserActions.caregiverFamilyInfo())
  return { hasJoined: true }
}
