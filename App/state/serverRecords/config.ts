/** The endpoint templates, by key. A span in braces is filled with a value of the request. */
export type InterfaceUrlKey =
  | 'article'
  | 'babies'
  | 'babyPicture'
  | 'banners'
  | 'bca'
  | 'bcaAnswer'
  | 'bcaSuccess'
  | 'caregiver'
  | 'caregiverActivation'
  | 'caregiverAvatar'
  | 'caregiverCode'
  | 'caregiverFamily'
  | 'caregiverUpsert'
  | 'caregivers'
  | 'contentPersonalization'
  | 'contentPersonalizationAnswer'
  | 'currentBaby'
  | 'customerTrackingStats'
  | 'deleteMotherTracking'
  | 'deleteTracking'
  | 'deletedTrackings'
  | 'favouriteArticles'
  | 'feedback'
  | 'market'
  | 'motherTracking'
  | 'notifications'
  | 'optIn'
  | 'problemSolverBadSession'
  | 'problemSolverFull'
  | 'profile'
  | 'profileDelete'
  | 'pump'
  | 'pumpQuestion'
  | 'pumpSessionCreate'
  | 'pumpSessionPrepare'
  | 'pumps'
  | 'timeSlices'
  | 'tracking'
  | 'trackingByIds'
  | 'trackingPicture'
  | 'trackingPictures'
  | 'tutorials'
  | 'userAvailable'
  | 'virtualFreezer'

type InterfaceUrls = { readonly [Key in InterfaceUrlKey]?: string }

export interface MarketShopEntry {
  /** A locale such as "de_CH", or "en_INT" for the market's fallback entry. */
  locale: string
  shopURL: string
  /** True: the shop opens inside the app; false: in the system browser. */
  'inside-app': boolean
}

/** One record per locale, each with the locale as its only member and the address as its value. */
export type LocalizedLinks = Record<string, string>[]

export interface ProductLinks {
  productManual: LocalizedLinks
  productVideo: LocalizedLinks
  productWebsite: LocalizedLinks
  productAccessories?: LocalizedLinks
}

/** A single member, named by the pump model's key; the first element of its list holds the links. */
export type ProductLinkSet = Record<string, ProductLinks[]>

export interface MarketConfig {
  /** Market code; "INT_B2C" is the international market. */
  market: string
  /** The first one is the market's default locale. */
  availableLocales: string[]
  locales: MarketShopEntry[]
  pumpSupport?: boolean
  newsletterFlag?: boolean
  supportedPumps: string[]
  productLinks: ProductLinkSet[]
  shopLink?: string
  storeLocator?: string
  contactMarket?: string
  contactLactationConsultant?: string
}

/** Every member may be missing: until the first successful start, or in an older stored document. */
export interface ServerConfig {
  /** Ends with a slash. */
  interfaceBaseUrl?: string
  interfaceUrls?: InterfaceUrls
  markets?: MarketConfig[]
  maintenance?: { show: boolean }
  aadb2cUrl?: string
  aadb2cIssuer?: string
  aadb2cClientId?: string
  aadb2cRedirectUrl?: string
  aadb2cAuthorizationEndpoint?: string
  aadb2cTokenEndpoint?: string
  aadb2cLogout?: string
  aadb2cResetPassword?: string
  casUrl?: string
  hybrisLoginUrl?: string
}
