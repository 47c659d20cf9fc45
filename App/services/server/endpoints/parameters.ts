/** What requests name, and how it is written into their addresses. */
import { type ArticleId, type QuestionnaireAnswer } from '#/state/serverRecords'

import { type Address, addParam, configured, path, segment } from '../addresses'

/** The query of a list, as it is sent. A missing, empty or zero member asks for no restriction. */
export interface EntryFilter {
  page?: number
  perPage?: number
  /** "YYYY-MM-DD" */
  startDate?: string
  endDate?: string
  babyId?: string
  trackingType?: number
  /** One id, or several joined by commas. */
  memberIds?: string
}

export interface InLocale {
  locale: string
}

export interface ListInLocale extends InLocale {
  page?: number
  perPage?: number
}

export interface ArticleInLocale extends InLocale {
  articleId: ArticleId
}

export interface Answers extends InLocale {
  answer: QuestionnaireAnswer
}

export const nothing = () => undefined
export const ofId = (id: string) => [segment(id)]
export const inLocale = ({ locale }: InLocale) => [segment(locale)]
export const filtered = (filter: EntryFilter) => ({ ...filter })
export const listed = ({ page = 1, perPage = 10 }: ListInLocale) => ({ page, perPage })
export const articlePiece = ({ locale, articleId }: ArticleInLocale) => [
  segment(locale),
  path(articleId),
]

/** The service expects all four parameters, also an empty one. */
export const passwordChange: Address<{ email: string; oldPwd: string; newPwd: string }> = (
  config,
  args,
) =>
  Object.entries({
    email: args.email,
    oldpwd: args.oldPwd,
    newpwd: args.newPwd,
    callback: 'grepStatus',
  }).reduce(
    (address, [key, value]) => addParam(address, key, value),
    configured('casUrl', '/v1/reset')(config, args),
  )
