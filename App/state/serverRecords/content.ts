/** Articles, banners, questionnaires and release notes. */

export type ArticleId = number | string

export interface ArticleSummary {
  id: ArticleId
  title: string
  /** Address of the picture. */
  cover?: string
}

export interface ArticleDetail extends Partial<ArticleSummary> {
  abstract?: string
  /** A fragment of HTML. */
  content?: string
  /** "video" shows `videoUrl`, anything else the cover. */
  type?: string
  videoUrl?: string
  hasAddedToFav?: boolean
}

export interface PromoBannerItem {
  title?: string
  /** Address of the picture. */
  cover?: string
  /** A press opens the first one. */
  videos?: { url?: string }[]
}

export interface PromoBannerReply {
  articles?: PromoBannerItem[]
}

export interface QuestionnaireOption {
  localizedDescription?: string
  localizedContent?: string
  /** Further members go back to the server as they came. */
  [member: string]: unknown
}

export interface QuestionnaireQuestion {
  id: ArticleId
  order?: number
  /** "radio", "checkbox" or "date"; like `isRequired` it goes back to the server as it came. */
  type?: unknown
  localizedTitle?: string
  isRequired?: unknown
  options?: QuestionnaireOption[]
  /** Further members go back to the server as they came. */
  [member: string]: unknown
}

export interface Questionnaire {
  id: ArticleId
  questions: QuestionnaireQuestion[]
}

export interface QuestionnaireAnswerItem {
  questionId: ArticleId
  title?: string
  value?: unknown
  [member: string]: unknown
}

export interface QuestionnaireAnswer {
  questionnaireId: ArticleId
  /** Milliseconds from opening the questionnaire to sending it. */
  answerDuration: number
  answers: QuestionnaireAnswerItem[]
  properties: never[]
  tags: never[]
}

export interface BcaResultSection {
  question: string
  articles: ArticleSummary[]
}

export interface BcaResult {
  /** The answers call for recommendations. */
  hasLevel3?: boolean
  result: BcaResultSection[]
}

/** A note about a version of the app. */
export interface ReleaseNote {
  /** Names the app version that the note is for. */
  version?: string
  title?: string
  /** HTML. */
  content?: string
}
