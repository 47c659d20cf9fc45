/**
 * What the app knows about the signed-in account, and how the requests about it, its babies and its
 * caregivers ended. Each file beside this one holds one part of the slice.
 */
import { type RootState } from '../rootState'
import { createSliceReducer, declareActions, noArguments } from '../slice'

import { accountActions, accountHandlers, type AccountState } from './account'
import { babyActions, babyHandlers, type BabyRequestsState } from './babies'
import { caregiverActions, caregiverHandlers, type CaregiversState } from './caregivers'
import { optInActions, optInHandlers, type OptInState } from './optIn'

export interface UserSliceState
  extends AccountState, BabyRequestsState, CaregiversState, OptInState {}

const INITIAL_STATE: UserSliceState = { addressValidate: {}, userRole: '' }

const actions = declareActions({
  ...accountActions,
  ...babyActions,
  ...caregiverActions,
  ...optInActions,
  logoutUser: noArguments,
})

export const UserActions = actions.creators
export const UserTypes = actions.types

export const UserSelectors = {
  userProfile: (state: RootState) => state.user.userProfile,
}

export const userReducer = createSliceReducer(
  INITIAL_STATE,
  actions,
)({
  ...accountHandlers,
  ...babyHandlers,
  ...caregiverHandlers,
  ...optInHandlers,
  logoutUser: () => ({
    addressValidate: {},
    userProfile: {},
    userRole: '',
    caregiverFamilyInfoResponse: [],
  }),
})
