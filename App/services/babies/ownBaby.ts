import { type RootState } from '#/state/rootState'
import { type AddBaby } from '#/storage/records'

/** Only its owner may change a baby's name, dates and measures. */
export const isOwnBaby = ({ user }: RootState, { memberId }: Pick<AddBaby, 'memberId'>) =>
  user.userProfile?.mother?.memberId === memberId
