import { combineReducers } from '@reduxjs/toolkit'

import { appReducer } from './app'
import { homeReducer } from './home'
import { navigationReducer } from './navigation'
import { remoteConfigReducer } from './remoteConfig'
import { timerReducer } from './timer'
import { userReducer } from './user'

export const reducers = combineReducers({
  remoteConfig: remoteConfigReducer,
  nav: navigationReducer,
  app: appReducer,
  user: userReducer,
  home: homeReducer,
  timer: timerReducer,
})
