/** The account: profile, market, consents, and what the app reports about its user. */
import { randomUUID } from 'node:crypto'

import { now } from '#/platform/clock'
import type {
  AccountDeletionRequest,
  MarketSelection,
  OptInRequest,
  ProfileUpdate,
  PumpQuestionAnswer,
} from '#/state/serverRecords'

import { interfaceUrls as urls } from './config'
import { done } from './replies'
import { type Call, type OpenRoutes, Refusal, type Routes } from './router'
import { hashPassword } from './secrets'
import { endSessionsOf } from './sessions'
import { parse, shape } from './shapes'
import type { Store } from './store'
import type { Account } from './tables'

const notifications = {
  breastfeeding: true,
  diaper: true,
  pumpMissingMilkVolume: true,
  pumpSessionComplete: true,
  pumpSessionTimeout: true,
  pumping: true,
  weight: true,
}

/** What isn't given is as right after a first sign-in. */
export function newAccount(store: Store, { mother, ...known }: Partial<Account> = {}): Account {
  const id = randomUUID()
  // `mother` is taken out of `known` so that it can be merged field by field: giving just a name
  // keeps the default market and units. The other given fields replace the defaults whole,
  // `client` included.
  const account: Account = {
    id,
    email: `new-${id.slice(0, 4)}@example.com`,
    client: { notifications },
    ...known,
    mother: {
      name: '',
      market: 'INT_B2C',
      locale: 'en',
      country: 'INT',
      timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
      units: 'metrical',
      incompleteProfile: true,
      userExist: false,
      ...mother,
    },
  }
  store.put('accounts', account)
  return account
}

/** A mother's profile is complete once she has sent it, a caregiver's once she belongs to a family. */
export function completeProfile(
  store: Store,
  account: Account,
  changes: Partial<Account['mother']>,
) {
  // The two flags come last, so nothing in `changes` can leave the profile incomplete.
  const mother = { ...account.mother, ...changes, incompleteProfile: false, userExist: true }
  store.put('accounts', { ...account, mother })
}

const isProfile = shape<ProfileUpdate>({ client: 'object', mother: 'object' })
const isMarket = shape<MarketSelection>({ market: 'string' })
const isDeletion = shape<AccountDeletionRequest>({ id: 'string' })
const isOptIn = shape<OptInRequest>({
  isOptedInForSms: 'boolean',
  isOptedInForMail: 'boolean',
  isOptedInForTesting: 'boolean',
})
const isPumpAnswer = shape<PumpQuestionAnswer>({ hasPump: 'boolean' })
const isSignUp = shape<{ email: string; password: string; firstname: string; market: string }>({
  email: 'string',
  password: 'string',
  firstname: 'string',
  market: 'string',
})

/** Keeps the latest of its kind, so that a test or a developer can look at what the app sent. */
export function keepSubmission({ store, account, body }: Call, kind: string) {
  // The id joins kind and account, so feedback and the pump question don't overwrite each other,
  // nor do two accounts.
  store.put('submissions', { id: `${kind} ${account.id}`, body })
  return done
}

/**
 * These handlers work on the account that comes with the call. Changes are written as a whole new
 * record with the old fields spread in first, so a field left out of the spread would be missing
 * from what is stored.
 */
export const accountRoutes: Routes = {
  // `username`, `memberId` and `incompleteOptIn` are worked out for each answer and not kept in
  // `mother`. The last one turns false as soon as any choice has been posted, even one that
  // declines everything.
  [`GET ${urls.profile}`]: ({ account }) => ({
    mother: {
      ...account.mother,
      username: account.email,
      memberId: account.id,
      incompleteOptIn: account.optIn === undefined,
    },
    client: account.client ?? {},
  }),

  [`POST ${urls.profile}`]: ({ store, account, body }) => {
    const { client, mother } = parse(body, isProfile)
    // `client` is replaced as a whole while `mother` is merged into the old one, and both are
    // stored in a single write.
    completeProfile(store, { ...account, client }, mother)
    return done
  },

  [`POST ${urls.market}`]: ({ store, account, body }) => {
    const { market } = parse(body, isMarket)
    store.put('accounts', { ...account, mother: { ...account.mother, market } })
    return done
  },

  // The body only has to have the right shape; what is deleted follows from the account of the
  // call. Babies and caregivers stay in the store, marked as deleted, whereas the account itself
  // is removed.
  [`DELETE ${urls.profileDelete}`]: ({ store, account, body }) => {
    parse(body, isDeletion)
    for (const baby of store.all('babies')) {
      if (baby.memberId === account.id) store.put('babies', { ...baby, deletedAt: now() })
    }
    for (const caregiver of store.all('caregivers')) {
      // Covers both directions: records in which this account is the member, and those in which it
      // is the family.
      const isAffected = caregiver.memberId === account.id || caregiver.familyId === account.id
      if (isAffected) store.put('caregivers', { ...caregiver, isDeleted: true })
    }
    endSessionsOf(store, account.id)
    store.remove('accounts', account.id)
    return done
  },

  // The default is answered without being stored, so merely asking doesn't make the opt-in count
  // as complete.
  [`GET ${urls.optIn}`]: ({ account }) =>
    account.optIn ?? {
      isOptedInForSms: false,
      isOptedInForMail: false,
      isOptedInForTesting: false,
    },

  [`POST ${urls.optIn}`]: ({ store, account, body }) => {
    store.put('accounts', { ...account, optIn: parse(body, isOptIn) })
    return done
  },

  [`POST ${urls.pumpQuestion}`]: (call) => {
    const { store, account, body, temper } = call
    const { hasPump } = parse(body, isPumpAnswer)
    store.put('accounts', { ...account, mother: { ...account.mother, hasPump } })
    // The answer is put into kept submissions besides setting `hasPump` on the account. Both are
    // written before the temper has a say in the reply.
    return temper.anySuccess(keepSubmission(call, 'pumpQuestion'))
  },

  [`POST ${urls.feedback}`]: (call) => call.temper.anySuccess(keepSubmission(call, 'feedback')),
}

/** Known to the maker's customer records, but without an account until she signs up. */
export const subscriber = 'subscriber@example.com'

const alreadyExists = 'signup.customer.already.exists'

/**
 * Open routes take nothing from an account, since there is none yet; they work with the store and
 * what was sent.
 */
export const signUpRoutes: OpenRoutes = {
  /** A refusal names each of the maker's services that knows the address. */
  [`GET ${urls.userAvailable}`]: ({ store }, email) => {
    const hasAccount = store.all('accounts').some((account) => account.email === email)
    // The subscriber is refused here without having an account, yet can still sign up, because the
    // POST below looks at accounts alone. An address with an account gets two error messages, the
    // subscriber's gets one.
    if (hasAccount || email === subscriber) {
      const services = hasAccount ? ['Salesforce', 'CAS'] : ['Salesforce']
      const errorMessages = services.map((service) => ({ email: `Known to ${service}` }))
      throw new Refusal(400, alreadyExists, { errorMessages })
    }
    return done
  },

  'POST signup': ({ store, body }) => {
    const { email, password, firstname, market } = parse(body, isSignUp)
    // Asked again here because a sign-up can arrive without the question above, and would
    // otherwise give two accounts the same address.
    if (store.all('accounts').some((account) => account.email === email)) {
      throw new Refusal(400, alreadyExists)
    }
    // The new profile still counts as incomplete until she sends it, and signing up opens no
    // session. Only the hash of the password is stored.
    newAccount(store, {
      email,
      password: hashPassword(password),
      mother: { name: firstname, market },
    })
    return done
  },
}
