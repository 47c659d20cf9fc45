/**
 * The server's replies, checked where they enter. The checks are lenient: unknown members pass, an
 * optional member of the wrong kind is left out, and so is a malformed record in a list.
 * A body without an essential member, such as a hotel's sign-in page, fails the request.
 */
import * as v from 'valibot'

import {
  type AddBaby,
  type CaregiverSchema,
  type OwnerFamilySchema,
  type OwnerSchema,
  type RecordType,
  type Timeline,
  type Tracking,
} from '#/storage/records'
import { isRecord } from '#/storage/isRecord'
import { tables } from '#/storage/tables'

import {
  type AddressCheckReply,
  type ArticleDetail,
  type ArticleSummary,
  type BabiesReply,
  type BcaResult,
  type CaregiverFamilyReply,
  type CaregiversReply,
  type CasTicketReply,
  type FamilyBaby,
  type ForgotPasswordReply,
  type HashBatch,
  type ListPage,
  type MarketConfig,
  type MarketShopEntry,
  type MilkInventoryUpload,
  type OptInRequest,
  type PageMeta,
  type ProductLinkSet,
  type ProductLinks,
  type ProfileMother,
  type ProfileReply,
  type PromoBannerReply,
  type PumpBatch,
  type Questionnaire,
  type ReleaseNote,
  type ResponseBody,
  type ServerConfig,
  type TimeSlicesReply,
  type TutorialScene,
} from '#/state/serverRecords'

export type ReplySchema<Body> = v.GenericSchema<unknown, Body>

// ---- Building blocks ----

const text = v.string()
const number = v.number()
const flag = v.boolean()
const id = v.union([text, number])
const textOfId = v.pipe(id, v.transform(String))

/** Left out when it is missing, null or of another kind. */
function maybe<Output>(schema: ReplySchema<Output>) {
  return v.fallback(v.optional(schema), undefined)
}

function listOf<Entry>(entry: ReplySchema<Entry>) {
  return v.pipe(
    v.array(v.unknown()),
    v.transform((entries) =>
      entries.flatMap((value) => {
        const parsed = v.safeParse(entry, value)
        return parsed.success ? [parsed.output] : []
      }),
    ),
  )
}

/** Empty when it is missing. */
function anyListOf<Entry>(entry: ReplySchema<Entry>) {
  return v.optional(v.fallback(listOf(entry), []), [])
}

function record<Entries extends v.ObjectEntries>(entries: Entries) {
  return v.pipe(v.custom<object>(isRecord), v.looseObject(entries))
}

type Essential<Row> = { readonly [Name in keyof Row]?: v.GenericSchema }

/** A record that passes as it came, if it has the essential members. */
function row<Row>(essential: Essential<Row>) {
  const members = Object.entries<v.GenericSchema | undefined>(essential)
  return v.custom<Row>(
    (value) =>
      isRecord(value) &&
      members.every(([name, schema]) => schema && v.is(schema, Reflect.get(Object(value), name))),
  )
}

function withoutMalformed(type: RecordType, given: unknown): unknown {
  if (!isRecord(given)) return given
  const kept = { ...given }
  for (const { name, accepts, isOptional } of tables[type].fields) {
    if (kept[name] === null ? !isOptional : !accepts(kept[name])) delete kept[name]
  }
  if (kept.inventory) kept.inventory = withoutMalformed('VirtualFreezerSchema', kept.inventory)
  return kept
}

/** As `row`, without the members that the table of this type could not hold. */
function storedRow<Row>(type: RecordType, essential: Essential<Row>): ReplySchema<Row> {
  return v.pipe(
    v.unknown(),
    v.transform((given) => withoutMalformed(type, given)),
    row<Row>(essential),
  )
}

/** The document that was asked for; a body with a code other than "00" is a refusal instead. */
function document<Entries extends v.ObjectEntries>(entries: Entries) {
  return v.pipe(
    record(entries),
    v.check((body) => !('code' in body) || body.code === null || body.code === '00'),
  )
}

// ---- Whether the server took something ----

export const responseBody: ReplySchema<ResponseBody> = record({
  code: maybe(textOfId),
  label: maybe(text),
  message: maybe(text),
  successIds: maybe(listOf(textOfId)),
  successId: maybe(textOfId),
  errorMessages: maybe(v.array(v.unknown())),
  status: maybe(number),
})

/** An empty body says nothing, and is left to the reader. */
export const acknowledgement = v.optional(responseBody)

/** Such as `true` or "OK". A web page is no answer of the server: a hotel's sign-in sends one too. */
export const plainAnswer = v.union([
  v.literal(true),
  number,
  v.array(v.unknown()),
  v.pipe(text, v.regex(/^[^<]+$/)),
])

/** For requests where any reply counts as success. A plain one becomes a body without a code. */
export const anyAcknowledgement: ReplySchema<ResponseBody | undefined> = v.union([
  acknowledgement,
  v.pipe(
    plainAnswer,
    v.transform(() => ({})),
  ),
])

/** The identity provider answers a sign-out with some page. */
export const anything = maybe(responseBody)

// ---- Configuration ----

const links = anyListOf(v.record(text, text))
const productLinks: ReplySchema<ProductLinks> = record({
  productManual: links,
  productVideo: links,
  productWebsite: links,
  productAccessories: links,
})
const productLinkSet: ReplySchema<ProductLinkSet> = v.record(text, listOf(productLinks))
const shop: ReplySchema<MarketShopEntry> = record({
  locale: text,
  shopURL: text,
  'inside-app': v.optional(v.fallback(flag, false), false),
})

const market: ReplySchema<MarketConfig> = record({
  market: text,
  availableLocales: anyListOf(text),
  locales: anyListOf(shop),
  pumpSupport: maybe(flag),
  newsletterFlag: maybe(flag),
  supportedPumps: anyListOf(text),
  productLinks: anyListOf(productLinkSet),
  shopLink: maybe(text),
  storeLocator: maybe(text),
  contactMarket: maybe(text),
  contactLactationConsultant: maybe(text),
})

const endpoints = v.pipe(
  v.record(text, v.unknown()),
  v.transform((templates) =>
    Object.fromEntries(
      Object.entries(templates).flatMap(([key, address]) =>
        typeof address === 'string' ? [[key, address]] : [],
      ),
    ),
  ),
)

/** A member of the wrong kind is left out altogether, so that the last good one stays in force. */
export const serverConfig: ReplySchema<ServerConfig> = v.pipe(
  record({
    interfaceBaseUrl: maybe(text),
    interfaceUrls: maybe(endpoints),
    markets: maybe(listOf(market)),
    maintenance: maybe(record({ show: flag })),
    aadb2cUrl: maybe(text),
    aadb2cIssuer: maybe(text),
    aadb2cClientId: maybe(text),
    aadb2cRedirectUrl: maybe(text),
    aadb2cAuthorizationEndpoint: maybe(text),
    aadb2cTokenEndpoint: maybe(text),
    aadb2cLogout: maybe(text),
    aadb2cResetPassword: maybe(text),
    casUrl: maybe(text),
    hybrisLoginUrl: maybe(text),
  }),
  v.transform((config): ServerConfig => {
    const known = Object.entries(config).filter(([, member]) => member !== undefined)
    return Object.fromEntries(known)
  }),
)

// ---- Profile, babies and family ----

const baby = storedRow<AddBaby>('AddBaby', { babyId: text, birthday: text })

export const profile: ReplySchema<ProfileReply> = document({
  mother: maybe(row<ProfileMother>({})),
  client: maybe(row<NonNullable<ProfileReply['client']>>({})),
})

/** A baby that is marked as deleted counts as not listed. Stored, it would look like a deletion to send. */
export const babies: ReplySchema<BabiesReply> = document({
  babies: v.pipe(
    listOf(baby),
    v.filterItems(({ isDeleted }) => !isDeleted),
  ),
})

/** Passes as it came, but must not be empty. */
export const picture = v.nonNullish(v.unknown())

export const timeSlices: ReplySchema<TimeSlicesReply> = document({
  timeSlices: listOf(
    storedRow<Timeline>('Timeline', { startDate: text, endDate: text, url: text }),
  ),
})

export const optIn: ReplySchema<OptInRequest> = document({
  isOptedInForSms: v.fallback(flag, false),
  isOptedInForMail: v.fallback(flag, false),
  isOptedInForTesting: v.fallback(flag, false),
  phone: maybe(text),
  firstName: maybe(text),
  lastName: maybe(text),
  address: maybe(row<NonNullable<OptInRequest['address']>>({})),
})

const checkedAddress = record({
  AddressLineOne: maybe(text),
  AddressLineTwo: maybe(text),
  City: maybe(text),
  State: maybe(text),
  PostalCode: maybe(text),
})

export const addressCheck: ReplySchema<AddressCheckReply> = record({
  success: maybe(flag),
  suggestedAddress: maybe(checkedAddress),
  submittedAddress: maybe(checkedAddress),
  errorMessage: maybe(text),
})

export const caregivers: ReplySchema<CaregiversReply> = listOf(
  storedRow<CaregiverSchema>('CaregiverSchema', { id: text }),
)

/** Here the server may name a baby by `id` instead of `babyId`. */
const familyBaby: ReplySchema<FamilyBaby> = v.pipe(
  record({ id: maybe(text), babyId: maybe(text), memberId: maybe(text) }),
  v.transform((baby) => ({ ...baby, id: baby.babyId ?? baby.id ?? '' })),
  v.check((baby) => baby.id !== ''),
)

export const caregiverFamily: ReplySchema<CaregiverFamilyReply> = document({
  babies: maybe(listOf(familyBaby)),
  caregiverOwners: maybe(listOf(storedRow<OwnerSchema>('OwnerSchema', { id: text }))),
  caregiverFamilyMembers: maybe(
    listOf(storedRow<OwnerFamilySchema>('OwnerFamilySchema', { id: text })),
  ),
})

// ---- Entries, stored milk and pumps ----

const pageMeta: ReplySchema<PageMeta> = record({
  currentPage: number,
  pageCount: number,
  perPage: number,
  totalCount: number,
})

function pageOf<Item>(item: ReplySchema<Item>): ReplySchema<ListPage<Item>> {
  return document({ items: listOf(item), _meta: maybe(pageMeta) })
}

const withId = record({ id: text })

/** Also names the malformed records, so that a page of nothing else doesn't look like the list's end. */
function recordPageOf<Item extends { id: string }>(
  item: ReplySchema<Item>,
): ReplySchema<ListPage<Item>> {
  const readable = listOf(item)
  return v.pipe(
    pageOf(withId),
    v.transform((page) => {
      const items = v.parse(readable, page.items)
      const read = new Set(items.map(({ id }) => id))
      const malformedIds = page.items.map(({ id }) => id).filter((id) => !read.has(id))
      return { ...page, items, ...(malformedIds.length > 0 && { malformedIds }) }
    }),
  )
}

export const trackingPage = recordPageOf(
  storedRow<Tracking>('Tracking', { id: text, trackingType: number, trackAt: text }),
)

/** Of a deleted entry the id is enough. */
export const deletedTrackingPage = recordPageOf(storedRow<Tracking>('Tracking', { id: text }))

export const milkPage = recordPageOf(
  storedRow<MilkInventoryUpload>('VirtualFreezerSchema', { id: text, trackAt: text }),
)

export const hashes: ReplySchema<HashBatch> = document({ hashes: v.array(text) })

export const pumps: ReplySchema<PumpBatch> = document({
  pumps: listOf(
    record({
      pumpId: text,
      name: v.optional(v.fallback(text, ''), ''),
      modelNumber: maybe(text),
      lastRecordIndex: maybe(number),
      deleteFlag: maybe(flag),
    }),
  ),
})

const anyText = v.optional(v.fallback(text, ''), '')

export const tutorials: ReplySchema<TutorialScene[] | null | undefined> = v.nullish(
  listOf(
    record({
      title: text,
      videoLink: text,
      cover: anyText,
      content: anyText,
      chaptersId: textOfId,
      scenesId: textOfId,
    }),
  ),
)

// ---- Content and questionnaires ----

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

// ---- Ticket login ----

/** The service wraps its JSON as the argument of a function call. */
const wrapped = v.pipe(
  text,
  v.regex(/grepTicket\('.*'\)/s),
  v.transform((call) => call.slice(call.indexOf("('") + 2, call.lastIndexOf("')"))),
  v.parseJson(),
)

export const ticket: ReplySchema<CasTicketReply> = v.pipe(
  wrapped,
  record({ ST: maybe(text), status: maybe(record({ message: maybe(text) })) }),
)

export const passwordChange = v.pipe(text, v.includes('grepStatus'))

/** Comes with or without the wrapping. */
export const forgotPassword: ReplySchema<ForgotPasswordReply> = v.pipe(
  v.union([wrapped, v.unknown()]),
  record({ status: maybe(record({ passwordForgotten: maybe(flag), message: maybe(text) })) }),
)
