/** The server's configuration document: every address and every market setting is read from here. */
import { type ServerConfig } from './serverRecords'

import { type RootState } from './rootState'
import { createSliceReducer, declareActions, takes } from './slice'

export type RemoteConfigSliceState = ServerConfig

const INITIAL_STATE: RemoteConfigSliceState = {}

const actions = declareActions({
  getRemoteConfigSuccess: takes<{ remoteConfigs: ServerConfig }>()('remoteConfigs'),
})

export const RemoteConfigActions = actions.creators
/** Kept for the maker, who named it; the app doesn't use it yet. */
export const RemoteConfigTypes = actions.types

export const RemoteConfigSelectors = {
  remoteConfigs: (state: RootState) => state.remoteConfig,
}

export const remoteConfigReducer = createSliceReducer(
  INITIAL_STATE,
  actions,
)({
  // What a newer document lacks keeps the value of the older one.
  getRemoteConfigSuccess: (_state, { remoteConfigs }) => remoteConfigs,
})
