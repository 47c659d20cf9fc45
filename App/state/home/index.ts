import { declareActions } from '../slice'

import { contentActions } from './content'
import { freezerActions } from './freezer'
import { pictureActions } from './pictures'
import { pumpActions } from './pumps'
import { trackingActions } from './trackings'

const actions = declareActions({
  ...contentActions,
  ...trackingActions,
  ...pictureActions,
  ...pumpActions,
  ...freezerActions,
})

export const HomeActions = actions.creators
export const HomeTypes = actions.types
