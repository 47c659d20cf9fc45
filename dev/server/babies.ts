/** The babies that an account sees: its own and those of the families it has joined. */
import { now } from '#/platform/clock'
import type { BabyUpload } from '#/state/serverRecords'

import { interfaceUrls as urls } from './config'
import { babiesFor, leaveFamily, ownersFor } from './family'
import { storeWithAnyReply } from './pictures'
import { confirmed, taken } from './replies'
import { type Call, Refusal, type Routes } from './router'
import { batch, shape } from './shapes'

const isBaby = shape<BabyUpload>({ babyId: 'string', name: 'string', birthday: 'string' })

function knownBaby({ store, account }: Call, babyId: string) {
  const baby = babiesFor(store, account).find(({ id }) => id === babyId)
  if (!baby) throw new Refusal(404, 'There is no such baby.')
  return baby
}

export const babyRoutes: Routes = {
  [`GET ${urls.babies}`]: ({ store, account, temper, response }) => {
    const babies = babiesFor(store, account)
    return babies.length > 0 ? { babies } : temper.noBabies(response)
  },

  [`POST ${urls.babies}`]: ({ store, account, body, temper }) => {
    const babies = batch(body, 'babies', isBaby)
    const owners = ownersFor(store, account)
    const accepted = temper.partOf(babies).filter(({ babyId, ...baby }) => {
      const known = store.get('babies', babyId)
      const memberId = known?.memberId ?? account.id
      if (!owners.includes(memberId)) return false
      if (temper.isBare || !known?.deletedAt) {
        store.put('babies', { ...baby, babyId, id: babyId, memberId })
      }
      return true
    })
    return taken(
      accepted.map(({ babyId }) => babyId),
      babies,
    )
  },

  /** A caregiver can't delete the baby of another mother: she leaves that family. */
  [`DELETE ${urls.babies}/babyId/{babyId}`]: (call, babyId) => {
    const { store, account, temper } = call
    if (!temper.isBare && store.get('babies', babyId)?.deletedAt) return confirmed(babyId)
    const baby = knownBaby(call, babyId)
    if (baby.memberId === account.id) store.put('babies', { ...baby, deletedAt: now() })
    else leaveFamily(store, account, baby.memberId)
    return confirmed(babyId)
  },

  [`POST ${urls.currentBaby}`]: (call, babyId) => {
    const mother = { ...call.account.mother, currentBabyClientId: knownBaby(call, babyId).id }
    call.store.put('accounts', { ...call.account, mother })
    return call.temper.anySuccess(confirmed(babyId))
  },

  [`POST ${urls.babyPicture}`]: (call, babyId) =>
    storeWithAnyReply(call, knownBaby(call, babyId).id),

  [`DELETE ${urls.babyPicture}`]: (call, babyId) => {
    call.store.remove('pictures', knownBaby(call, babyId).id)
    return confirmed(babyId)
  },
}
