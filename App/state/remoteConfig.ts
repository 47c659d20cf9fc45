/** The server's configuration document: every address and every market setting is read from here. */
import { type ServerConfig } from '#/services/server/records'

import { declareActions, takes } from './slice'

const actions = declareActions({
  getRemoteConfigSuccess: takes<{ remoteConfigs: ServerConfig }>()('remoteConfigs'),
})

export const RemoteConfigActions = actions.creators
export const RemoteConfigTypes = actions.types
