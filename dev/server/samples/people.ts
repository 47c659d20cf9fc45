import type { Store } from '../store'
import type { Account, Baby } from '../tables'

/** The profile of somebody who has finished its set-up. */
export const completeProfile = (name: string, { babyId }: Baby): Account['mother'] => ({
  name,
  country: 'GB',
  currentBabyClientId: babyId,
  backToWorkStatus: -2,
  incompleteProfile: false,
  analyticsOptout: false,
  userExist: true,
  isOptedInForEmail: false,
})

interface Helper {
  id: string
  memberId: string
  familyId: string
  name: string
  role: number
}

/** A caregiver who has accepted the invitation. */
export function addCaregiver(store: Store, helper: Helper, since: string) {
  store.put('caregivers', {
    ...helper,
    accountId: helper.memberId,
    avatar: '',
    status: 1,
    owner: false,
    isDeleted: false,
    createdAt: since,
    updatedAt: since,
  })
}
