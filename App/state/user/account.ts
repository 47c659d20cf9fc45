/** Sign-in, profile, market and role of the account. */
import {
  type MarketSelection,
  type ProfileReply,
  type ProfileUpdate,
  type PumpQuestionAnswer,
  type ResponseBody,
} from '../serverRecords'
import { type AddBaby } from '#/storage/records'

import { type ErrorAnswer, isAccepted, outcomeFlags } from '../requests'
import { handlersFor, noArguments, takes } from '../slice'

import { errorText } from './errorText'
import { type UserRole, userRoles } from './roles'

/**
 * Only userRole has a value from the start. The other fields stay undefined until a handler writes
 * them, so undefined means that nothing has happened yet. Flags come in pairs, one pair for each
 * kind of request, and a handler sets both halves together.
 */
export interface AccountState {
  /** The profile as the server sent it; empty after sign-out. */
  userProfile?: ProfileReply
  /**
   * This pair follows the download of the profile by getUserProfile. Saving one through addProfile
   * is reported in isProfile and isProfileError.
   */
  userProfileSuccess?: boolean
  userProfileFailure?: boolean
  /**
   * "INT_B2C" when the loaded profile has no mother, but undefined when there is a mother without
   * a market.
   */
  market?: string
  /** Language and country of the content, as "de_CH". */
  userLocale?: string
  /** Empty until the first list of babies, and after sign-out. */
  userRole: UserRole | ''
  /**
   * Written by the sign-in requests alone. Loading a profile clears isLoginError but leaves this
   * flag as it was.
   */
  isLogin?: boolean
  /** The sign-in failed, or the session has expired. */
  isLoginError?: boolean
  /** The text of the last outcome that carries one, whatever the request. */
  message?: string
  isForgotPasswordSuccess?: boolean
  isForgotPasswordError?: boolean
  isUserAvailable?: boolean
  isUserAvailableError?: boolean
  /**
   * The reasons from the availability check. A failed sign-up changes message and leaves this list
   * alone.
   */
  errorMessages?: unknown[]
  isSignUp?: boolean
  isSignUpError?: boolean
  isProfile?: boolean
  isProfileError?: boolean
  isMarketAdded?: boolean
  isMarketAddedError?: boolean
  isPumpQuestionSuccess?: boolean
  isPumpQuestionFailure?: boolean
  deleteAccountSuccess?: boolean
  deleteAccountFailure?: boolean
}

/**
 * The type gives the fields of the action, and the names after it give the order of the creator's
 * arguments, so getLoginSuccess(message, username) must list them in that order. These four are
 * shared by the actions below that carry the same field.
 */
const message = takes<{ message?: string }>()('message')
const answer = takes<{ response?: ResponseBody }>()('response')
const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')
/**
 * The failures of saving a profile or a market bring a finished text, where failure brings an
 * error with a code that errorText has to translate.
 */
const failureText = takes<{ errorResponse?: string }>()('errorResponse')

/** Passwords travel in these actions to the request handlers; the slice keeps none. */
export const accountActions = {
  getLogin: takes<{ username: string; password: string }>()('username', 'password'),
  getLoginSuccess: takes<{ message: unknown; username: string }>()('message', 'username'),
  getLoginFailure: message,

  getForgotPassword: takes<{ email: string }>()('email'),
  getForgotPasswordSuccess: message,
  getForgotPasswordFailure: message,

  getUserAvailable: takes<{ email: string }>()('email'),
  getUserAvailableSuccess: answer,
  getUserAvailableFailure: failure,

  signUp: takes<{
    email: string
    password: string
    market: string
    firstname: string
    isOptedInForEmail: boolean
  }>()('email', 'password', 'market', 'firstname', 'isOptedInForEmail'),
  getSignUpSuccess: answer,
  getSignUpFailure: failure,

  addProfile: takes<{ profile: ProfileUpdate }>()('profile'),
  getProfileSuccess: answer,
  getProfileFailure: failureText,

  addMarket: takes<{ market: MarketSelection }>()('market'),
  addMarketSuccess: answer,
  addMarketFailure: failureText,

  getUserProfile: noArguments,
  getUserProfileSuccess: takes<{ userProfile?: ProfileReply }>()('userProfile'),
  getUserProfileFailure: noArguments,

  pumpQuestion: takes<{ data: PumpQuestionAnswer }>()('data'),
  pumpQuestionSuccess: answer,
  pumpQuestionFailure: failure,

  deleteAccount: takes<{ password: string }>()('password'),
  deleteAccountSuccess: answer,
  deleteAccountFailure: failure,

  updateUserRole: takes<{ role: UserRole }>()('role'),
  setUserRole: takes<{ babiesList?: AddBaby[] }>()('babiesList'),
}

/**
 * The success flag comes first and the failure flag second. Swapping the two would report each
 * outcome as its opposite.
 */
const login = outcomeFlags('isLogin', 'isLoginError')
const forgotPassword = outcomeFlags('isForgotPasswordSuccess', 'isForgotPasswordError')
const availability = outcomeFlags('isUserAvailable', 'isUserAvailableError')
const signUp = outcomeFlags('isSignUp', 'isSignUpError')
const profileSave = outcomeFlags('isProfile', 'isProfileError')
const marketSave = outcomeFlags('isMarketAdded', 'isMarketAddedError')
const profile = outcomeFlags('userProfileSuccess', 'userProfileFailure')
const pumpQuestion = outcomeFlags('isPumpQuestionSuccess', 'isPumpQuestionFailure')
const deletion = outcomeFlags('deleteAccountSuccess', 'deleteAccountFailure')

/** Whether the text of a failed sign-in says that the session is over for good. */
export function meansLostSession(message = ''): boolean {
  // The search is for a part of the text and minds upper and lower case: "401: Verify token
  // error." counts, "unauthorized" does not. A missing message becomes "" and matches none.
  const texts = ['Verify token error', 'Unauthorized', 'Session expired']
  return texts.some((text) => message.includes(text))
}

/**
 * Both parts are needed. Locale "de" with country "CH" gives "de_CH", while the country alone, or
 * a profile without a mother, falls back to "en_INT".
 */
function contentLocale({ mother }: ProfileReply): string {
  return mother?.locale && mother.country ? `${mother.locale}_${mother.country}` : 'en_INT'
}

/** Nothing can be said before both the profile and the babies are known. */
function roleAmong(babies?: AddBaby[], memberId?: string | null): UserRole | undefined {
  // Undefined means undecided, and setUserRole then keeps the role it has.
  if (!babies) return undefined
  // Asked before the member id, because an empty list settles the role even when no profile is
  // loaded.
  if (babies.length === 0) return userRoles.NONE
  if (!memberId) return undefined
  // With two babies of which one is the user's own, own is 1 and the length 2, which makes her
  // mother and caregiver. With own at 2 she is a mother only, with 0 a caregiver only.
  const own = babies.filter((baby) => baby.memberId === memberId).length
  if (own === 0) return userRoles.CAREGIVER
  return own === babies.length ? userRoles.MOTHER : userRoles.MOTHER_AND_CAREGIVER
}

/**
 * A handler returns just the fields that it changes, and the rest of the state stays. The keys
 * must match those of accountActions.
 */
export const accountHandlers = handlersFor<AccountState>()(accountActions, {
  getLogin: login.requested,
  // The answer itself may hold the means to sign in, and the slice is stored on the phone.
  getLoginSuccess: () => ({ ...login.succeeded(), message: 'Success' }),
  // The texts of a lost session become the single text "Session expired", so readers of message
  // need to compare with one value. Other texts pass unchanged, and a missing one becomes "".
  getLoginFailure: (_state, { message }) => ({
    ...login.failed(),
    message: meansLostSession(message) ? 'Session expired' : (message ?? ''),
  }),

  getForgotPassword: forgotPassword.requested,
  getForgotPasswordSuccess: (_state, { message }) => ({ ...forgotPassword.succeeded(), message }),
  getForgotPasswordFailure: (_state, { message }) => ({ ...forgotPassword.failed(), message }),

  // The reasons of an earlier check say nothing about this address.
  getUserAvailable: () => ({ ...availability.requested(), errorMessages: [], message: '' }),
  getUserAvailableSuccess: availability.succeeded,
  // Only the string "10" brings new reasons. With the number 10 the message is "something" and the
  // list stays as it was, which after getUserAvailable is the empty one.
  getUserAvailableFailure: (state, { errorResponse }) => ({
    ...availability.failed(),
    message: errorText(errorResponse),
    errorMessages: errorResponse?.code === '10' ? errorResponse.errorMessages : state.errorMessages,
  }),

  signUp: signUp.requested,
  getSignUpSuccess: signUp.succeeded,
  // An error other than "10", or none, still leaves a text, because errorText falls back to
  // "something".
  getSignUpFailure: (_state, { errorResponse }) => ({
    ...signUp.failed(),
    message: errorText(errorResponse),
  }),

  addProfile: profileSave.requested,
  getProfileSuccess: profileSave.succeeded,
  getProfileFailure: (_state, { errorResponse }) => ({
    ...profileSave.failed(),
    message: errorResponse,
  }),

  addMarket: marketSave.requested,
  // Set by hand instead of through ended, so an answer that is not accepted leaves both flags
  // false. The failure flag is raised by addMarketFailure alone.
  addMarketSuccess: (_state, { response }) => ({
    isMarketAdded: isAccepted(response),
    isMarketAddedError: false,
  }),
  addMarketFailure: (_state, { errorResponse }) => ({
    ...marketSave.failed(),
    message: errorResponse,
  }),

  getUserProfile: profile.requested,
  // A missing profile is stored as {}, so the market becomes "INT_B2C" and the locale "en_INT". A
  // profile that loads also ends an earlier sign-in error. The role is not touched here;
  // setUserRole has to follow.
  getUserProfileSuccess: (_state, { userProfile = {} }) => ({
    ...profile.succeeded(),
    userProfile,
    market: userProfile.mother ? (userProfile.mother.market ?? undefined) : 'INT_B2C',
    userLocale: contentLocale(userProfile),
    isLoginError: false,
    message: 'Success',
  }),
  getUserProfileFailure: profile.failed,

  pumpQuestion: pumpQuestion.requested,
  // An answer of whatever content counts as success here, while deleteAccountSuccess below also
  // asks whether it was accepted.
  pumpQuestionSuccess: (_state, { response }) => pumpQuestion.ended(Boolean(response)),
  pumpQuestionFailure: pumpQuestion.failed,

  deleteAccount: deletion.requested,
  deleteAccountSuccess: (_state, { response }) => deletion.ended(isAccepted(response)),
  deleteAccountFailure: deletion.failed,

  // Sets the role directly, without looking at babies or profile. A later setUserRole replaces it
  // as soon as it can decide.
  updateUserRole: (_state, { role }) => ({ userRole: role }),
  // The member id comes from the stored profile, so getUserProfileSuccess has to run before this
  // for a list that is not empty. Otherwise the old role stays.
  setUserRole: (state, { babiesList }) => ({
    userRole: roleAmong(babiesList, state.userProfile?.mother?.memberId) ?? state.userRole,
  }),
})
