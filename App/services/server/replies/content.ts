/** Articles, banners, questionnaires and release notes. */
import * as v from 'valibot'

import {
  type ArticleDetail,
  type ArticleSummary,
  type BcaResult,
  type ListPage,
  type PromoBannerReply,
  type Questionnaire,
  type ReleaseNote,
} from '#/state/serverRecords'

import {
  type ReplySchema,
  anyListOf,
  anyText,
  document,
  flag,
  id,
  listOf,
  maybe,
  number,
  record,
  text,
} from './checks'

const article: ReplySchema<ArticleSummary> = record({ id, title: text, cover: maybe(text) })

/** Some numbers come as text. */
const numeric = v.union([number, v.pipe(text, v.trim(), v.decimal(), v.transform(Number))])

export const articlePage: ReplySchema<ListPage<ArticleSummary>> = document({
  items: v.nullish(listOf(article), []),
  _meta: maybe(
    record({
      currentPage: numeric,
      pageCount: numeric,
      perPage: v.fallback(numeric, 0),
      totalCount: v.fallback(numeric, 0),
    }),
  ),
})

const emptyBody = v.pipe(
  v.nullish(v.literal('')),
  v.transform(() => undefined),
)

/** Undefined where the server has answered with nothing. A record needs something to show. */
export const articleDetail: ReplySchema<ArticleDetail | undefined> = v.union([
  emptyBody,
  v.pipe(
    document({
      id: maybe(id),
      title: maybe(text),
      cover: maybe(text),
      abstract: maybe(text),
      content: maybe(text),
      type: maybe(text),
      videoUrl: maybe(text),
      hasAddedToFav: maybe(flag),
    }),
    v.check(({ title, abstract, content, videoUrl }) =>
      Boolean(title || abstract || content || videoUrl),
    ),
  ),
])

export const promoBanner: ReplySchema<PromoBannerReply> = document({
  articles: maybe(
    listOf(
      record({
        title: maybe(text),
        cover: maybe(text),
        videos: maybe(listOf(record({ url: maybe(text) }))),
      }),
    ),
  ),
})

export const questionnaire: ReplySchema<Questionnaire> = document({
  id,
  questions: listOf(
    record({
      id,
      order: maybe(numeric),
      localizedTitle: maybe(text),
      options: maybe(
        listOf(record({ localizedDescription: maybe(text), localizedContent: maybe(text) })),
      ),
    }),
  ),
})

/** A reply that can't be read must not pass for a good result. */
export const questionnaireResult: ReplySchema<BcaResult> = v.pipe(
  document({
    hasLevel3: v.optional(flag),
    result: maybe(listOf(record({ question: anyText, articles: anyListOf(article) }))),
  }),
  v.check(({ hasLevel3, result }) => hasLevel3 !== undefined || result !== undefined),
  v.transform(({ hasLevel3, result = [] }) => ({ hasLevel3, result })),
)

export const releaseNotes: ReplySchema<ReleaseNote[]> = listOf(
  record({ version: maybe(text), title: maybe(text), content: maybe(text) }),
)
