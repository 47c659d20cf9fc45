/**
 * The people that one can sign in as: Nora with her two children, Jonas who helps her, and Leyla,
 * who has a baby of her own and looks after Nora's as well. Mira has a baby too, but has yet to
 * complete her profile. Tessa has just updated the app, and gets its release notes. The shop of
 * Chloe's market opens outside the app, and Aroha's market has none. Grace lives in the United
 * States, and has agreed to post and text messages. Hanna has a large album.
 */
import { now } from '#/platform/clock'
import type { QuestionnaireAnswer } from '#/state/serverRecords'

import { newAccount } from '../accounts'
import { hashPassword } from '../secrets'
import type { Store } from '../store'
import type { Account, Baby } from '../tables'
import { day, localDate, localTime } from '../times'
import { addAlbumFamily } from './album'
import { addCare, addContractions, addGrowth, addInvalidSession } from './care'
import { addFridgeMilk } from './milk'
import { addCaregiver, completeProfile } from './people'
import { createRandom } from './random'
import { portraitOf } from './samplePicture'

/** Asked for only where the app itself wants one, as when an account is deleted. */
export const samplePassword = 'sample'

/** Her address is in the postal service's spelling, so its check suggests no other. */
const gracesOptIn: Account['optIn'] = {
  isOptedInForSms: true,
  isOptedInForMail: true,
  isOptedInForTesting: false,
  phone: '2175550142',
  firstName: 'Grace',
  lastName: 'Miller',
  address: {
    streetAddress1: '12 MAPLE ST',
    streetAddress2: '',
    city: 'SPRINGFIELD',
    stateAbbrev: 'IL',
    postalCode: '62704',
  },
}

/** One low answer, so that her result suggests articles. */
const norasConfidence: QuestionnaireAnswer = {
  questionnaireId: 'confidence',
  answerDuration: 40_000,
  properties: [],
  tags: [],
  answers: [
    { questionId: 2, title: 'I find a comfortable position for feeding', value: 'One Star' },
  ],
}

export function addSamples(store: Store, days: number) {
  const random = createRandom(5)
  const born = (daysAgo: number) => localDate(now() - daysAgo * day)
  const baby = (name: string, birthday: string, gender: number, memberId: string): Baby => {
    const babyId = random.uuid()
    const birthWeight = { quantity: random.whole(30, 38) * 100, unit: 'gram' }
    const birthHeight = { quantity: random.whole(48, 52) * 10, unit: 'mm' }
    return { id: babyId, babyId, name, birthday, gender, birthWeight, birthHeight, memberId }
  }
  const ida = baby('Ida', born(Math.max(days, 1)), 2, 'nora')
  // Nobody has said whether Theo is a boy or a girl: the growth charts ask.
  const theo = baby('Theo', born(690), 0, 'nora')
  const emil = baby('Emil', born(200), 1, 'leyla')

  for (const child of [ida, theo, emil]) {
    store.put('babies', child)
    store.put('pictures', { id: child.id, memberId: child.memberId, sample: portraitOf(child) })
    if (days > 0) addGrowth(store, random, child)
  }
  if (days > 0) addContractions(store, random, ida)
  addCare(store, random, ida, days, ['nora', 'nora', 'jonas', 'leyla'])
  addCare(store, random, emil, Math.min(days, 21), ['leyla'])
  if (days > 0) addInvalidSession(store, random, ida)
  if (days > 0) addFridgeMilk(store, random, 'nora')
  if (days > 0) store.put('submissions', { id: 'confidence nora', body: norasConfidence })

  const helpers = [
    { memberId: 'jonas', name: 'Jonas', role: 1 },
    { memberId: 'leyla', name: 'Leyla', role: 8 },
  ]
  for (const helper of helpers) {
    addCaregiver(
      store,
      { ...helper, id: random.uuid(), familyId: 'nora' },
      localTime(now() - days * day),
    )
  }

  const password = hashPassword(samplePassword)
  const addAccount = (id: string, name: string, child: Baby, own?: Partial<Account['mother']>) =>
    newAccount(store, {
      id,
      password,
      email: `${id}@example.com`,
      mother: { ...completeProfile(name, child), ...own },
    })
  addAccount('nora', 'Nora', ida)
  addAccount('jonas', 'Jonas', ida)
  addAccount('leyla', 'Leyla', emil)

  newAccount(store, { id: 'mira', password, email: 'mira@example.com', mother: { name: 'Mira' } })
  store.put('babies', baby('Juna', born(12), 2, 'mira'))

  const addMother = (name: string, babyName: string, own?: Partial<Account['mother']>) => {
    const id = name.toLowerCase()
    const child = baby(babyName, born(30), 2, id)
    store.put('babies', child)
    return addAccount(id, name, child, own)
  }
  addMother('Tessa', 'Lotta')
  addMother('Chloe', 'Elise', { market: 'LCAN_B2C', country: 'CA', units: 'imperial' })
  addMother('Aroha', 'Maia', { market: 'LNZ_B2C', country: 'NZ' })
  const grace = addMother('Grace', 'June', { market: 'LINC_B2C', country: 'US', units: 'imperial' })
  store.put('accounts', { ...grace, optIn: gracesOptIn })
  // The short histories of the tests do without it; a test that wants this family adds it.
  if (days > 30) addAlbumFamily(store, password)
}
