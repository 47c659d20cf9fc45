/** Sign-in, profile, market and role of the account. */
import {
  type MarketSelection,
  type ProfileReply,
  type ProfileUpdate,
  type PumpQuestionAnswer,
  type ResponseBody,
} from '#/services/server/records'
import { type AddBaby } from '#/storage/records'

import { type ErrorAnswer } from '../requests'
import { noArguments, takes } from '../slice'

const message = takes<{ message?: string }>()('message')
const answer = takes<{ response?: ResponseBody }>()('response')
const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')
const failureText = takes<{ errorResponse?: string }>()('errorResponse')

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

  updateUserRole: takes<{ role: string }>()('role'),
  setUserRole: takes<{ babiesList?: AddBaby[] }>()('babiesList'),
  logoutUser: noArguments,
}
