/** The contact opt-ins, and the check of the postal address that goes with them. */
import {
  type AddressCheckReply,
  type AddressCheckRequest,
  type OptInRequest,
  type ResponseBody,
} from '#/services/server/records'

import { type ErrorAnswer } from '../requests'
import { noArguments, takes } from '../slice'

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
