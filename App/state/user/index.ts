import { declareActions } from '../slice'

import { accountActions } from './account'
import { babyActions } from './babies'
import { caregiverActions } from './caregivers'
import { optInActions } from './optIn'

const actions = declareActions({
  ...accountActions,
  ...babyActions,
  ...caregiverActions,
  ...optInActions,
})

export const UserActions = actions.creators
export const UserTypes = actions.types
