/** The contact opt-ins, and the check of the postal address that goes with them. */
import {
  type AddressCheckReply,
  type AddressCheckRequest,
  type OptInRequest,
  type ResponseBody,
} from '../serverRecords'

import { type ErrorAnswer, hasItems, isRefused, outcomeFlags } from '../requests'
import { handlersFor, noArguments, takes } from '../slice'

/**
 * addressValidate is the one field that must exist from the start, and it is {} both at first and
 * after sign-out. The others appear with the first request that writes them.
 */
export interface OptInState {
  isOptedApiSuccess?: boolean
  isOptedApiFailure?: boolean
  /** The server's reasons for refusing an opt-in, "" when it gave none. */
  optedErrorMessage?: unknown[] | ''
  isGetOptedApiSuccess?: boolean
  isGetOptedApiFailure?: boolean
  /**
   * The opt-ins as last downloaded. Saving new ones does not change this field; only
   * getOptedApiSuccess does.
   */
  getOptedResponse?: OptInRequest
  /** The last answer of the address check; empty until there is one. */
  addressValidate: AddressCheckReply
  isValidateAddressApiSuccess?: boolean
  isValidateAddressApiFailure?: boolean
}

const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')

export const optInActions = {
  optedApi: takes<{ data: OptInRequest }>()('data'),
  optedApiSuccess: takes<{ response?: ResponseBody }>()('response'),
  optedApiFailure: failure,

  getOptedApi: noArguments,
  getOptedApiSuccess: takes<{ res?: OptInRequest }>()('res'),
  getOptedApiFailure: failure,

  validateAddressApi: takes<{ data: AddressCheckRequest }>()('data'),
  validateAddressApiSuccess: takes<{ response?: AddressCheckReply }>()('response'),
  validateAddressApiFailure: failure,
}

const save = outcomeFlags('isOptedApiSuccess', 'isOptedApiFailure')
const download = outcomeFlags('isGetOptedApiSuccess', 'isGetOptedApiFailure')
const addressCheck = outcomeFlags('isValidateAddressApiSuccess', 'isValidateAddressApiFailure')

/**
 * Turns a missing or empty list into "", so a reader can test for reasons by truth alone; an empty
 * array would count as true.
 */
const reasons = (errorMessages?: unknown[]) => (hasItems(errorMessages) ? errorMessages : '')

export const optInHandlers = handlersFor<OptInState>()(optInActions, {
  optedApi: save.requested,
  // An answer can still be a refusal: code "10" with ["phone"] ends as a failure with that reason,
  // whereas {} has no code and succeeds. A success leaves optedErrorMessage untouched, so read it
  // only beside isOptedApiFailure.
  optedApiSuccess: (_state, { response }) =>
    isRefused(response)
      ? { ...save.failed(), optedErrorMessage: reasons(response?.errorMessages) }
      : save.succeeded(),
  // The same result as a refusal in an answer, so screens need not know by which way it came.
  optedApiFailure: (_state, { errorResponse }) => ({
    ...save.failed(),
    optedErrorMessage: reasons(errorResponse?.errorMessages),
  }),

  getOptedApi: download.requested,
  // Stores what came, even undefined, and the request still counts as a success.
  getOptedApiSuccess: (_state, { res }) => ({ ...download.succeeded(), getOptedResponse: res }),
  getOptedApiFailure: download.failed,

  validateAddressApi: addressCheck.requested,
  // Falls back to {} because the state promises an object here.
  validateAddressApiSuccess: (_state, { response }) => ({
    ...addressCheck.succeeded(),
    addressValidate: response ?? {},
  }),
  validateAddressApiFailure: addressCheck.failed,
})
