/** A family that takes many pictures: Hanna, her baby Finn, and Paul who helps her. */
import { now } from '#/platform/clock'

import { newAccount } from '../accounts'
import type { Store } from '../store'
import type { Entry } from '../tables'
import { day, hour, localDate, localTime } from '../times'
import { createDiary } from './care'
import { addCaregiver, completeProfile } from './people'
import { createRandom } from './random'
import { portraitOf, snapshotOf } from './samplePicture'

/**
 * Fills the store with one family: the baby and his portrait, two accounts, the caregiver link,
 * and then a diary in which every entry has a picture. This number sets how many entries are
 * written, and the kinds repeat in order until it is reached.
 */
export const picturesOfFinn = 120

/** The kinds of entry take turns. */
const kinds: readonly [trackingType: number, details: Partial<Entry>][] = [
  [11, { remark: 'The first real smile' }],
  [1, { lastBreast: 1, durationLeft: 754, durationTotal: 754 }],
  [5, { durationTotal: 5400, remark: 'Asleep at last' }],
  [3, { feedType: 1, amountTotal: 120, amountTotalUnit: 'ml' }],
  [11, {}],
  [2, { lastBreast: 3, durationTotal: 900, amountTotal: 110, amountTotalUnit: 'ml' }],
  [4, { batchType: 1 }],
  [6, { weight: 5200, weightUnit: 'gram' }],
]

export function addAlbumFamily(store: Store, password?: string) {
  const random = createRandom(11)
  const id = random.uuid()
  const birthday = localDate(now() - 70 * day)
  // The baby's id is also the key of his portrait in the pictures table.
  const finn = { id, babyId: id, name: 'Finn', birthday, gender: 1, memberId: 'hanna' }
  // He has no drawings of his own.
  const model = { name: 'Emil' }
  store.put('babies', finn)
  store.put('pictures', { id, memberId: 'hanna', sample: portraitOf(model) })

  for (const name of ['Hanna', 'Paul']) {
    const account = name.toLowerCase()
    const mother = completeProfile(name, finn)
    newAccount(store, { id: account, password, email: `${account}@example.com`, mother })
  }
  const paul = { id: random.uuid(), memberId: 'paul', name: 'Paul', role: 1, familyId: 'hanna' }
  addCaregiver(store, paul, localTime(now() - 70 * day))

  const write = createDiary(store, random, finn)
  // Entries lie 13 hours apart, the newest one hour ago. The last is 1 + 13 * 119 = 1548 hours
  // back, about 64 days, which still falls after the birthday 70 days ago. A larger count could
  // reach back before the birth.
  for (let number = 0; number < picturesOfFinn; number++) {
    const [trackingType, details] = kinds[number % kinds.length] ?? [11, {}]
    // Types 1 and 2 always stay with Hanna. Number 2 has type 5 and goes to Paul; number 5 has
    // type 2 and doesn't.
    const memberId = trackingType > 2 && number % 3 === 2 ? 'paul' : 'hanna'
    const picture = random.uuid()
    store.put('pictures', { id: picture, memberId, sample: snapshotOf(model, number) })
    write(trackingType, now() - (1 + 13 * number) * hour, memberId, { ...details, picture })
  }
}
