import * as v from 'valibot'

import {
  type MarketConfig,
  type MarketShopEntry,
  type ProductLinkSet,
  type ProductLinks,
  type ServerConfig,
} from '#/state/serverRecords'

import { type ReplySchema, anyListOf, flag, listOf, maybe, record, text } from './checks'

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
