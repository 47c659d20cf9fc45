import { combineReducers, createAction } from '@reduxjs/toolkit'

import { appReducer, withoutAccount } from './app'
import { homeReducer } from './home'
import { navigationReducer } from './navigation'
import { remoteConfigReducer } from './remoteConfig'
import { timerReducer, withBabies } from './timer'
import { userReducer } from './user'

const separately = combineReducers({
  remoteConfig: remoteConfigReducer,
  nav: navigationReducer,
  app: appReducer,
  user: userReducer,
  home: homeReducer,
  timer: timerReducer,
})

/** The stopwatches can't see by themselves which baby is selected. */
const slices: typeof separately = (before, action) => {
  const state = separately(before, action)
  const timer = withBabies(state.timer, state.home.selected_baby.babyId)
  return timer === state.timer ? state : { ...state, timer }
}

/** Another account takes over the phone. */
export const forgetAccount = createAction('FORGET_ACCOUNT')

export const reducers: typeof slices = (state, action) => {
  if (!forgetAccount.match(action)) return slices(state, action)
  // Only what is named here stays, so a key or a slice that is added later starts anew by itself.
  const { remoteConfig, nav, app, home } = slices(state, action)
  const anew = slices({ remoteConfig, nav, app: withoutAccount(app) }, action)
  return { ...anew, home: { ...anew.home, sessionsOfOthers: home.sessionsOfOthers } }
}
