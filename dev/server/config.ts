/** The document that tells the app everything about its server: addresses, markets, sign-in. */
import type {
  InterfaceUrlKey,
  MarketConfig,
  ProductLinks,
  ServerConfig,
} from '#/state/serverRecords'

import { type OpenRoutes } from './router'

/** The app as the identity provider knows it. */
export const clientId = 'talvessa-app'

/** By this the provider knows which of its pages are wanted. */
export const policyQuery = 'p=B2C_1_Mobile_SignUp_SignIn'
/** With a capital, since a provider may have one and browsers return to it in small letters. */
export const redirectScheme = 'Talvessa'

/** The endpoints. The app fills the spans in braces; the router reads them back. */
export const interfaceUrls = {
  article: 'rest/article/{locale}/{id}',
  babies: 'rest/babies',
  babyPicture: 'rest/baby/picture/{babyId}',
  banners: 'rest/banners/{locale}',
  bca: 'rest/questionnaire/confidence/{locale}',
  bcaAnswer: 'rest/questionnaire/confidence/{locale}/answer',
  bcaSuccess: 'rest/questionnaire/confidence/{locale}/result',
  caregiver: 'rest/family/caregiver/{caregiverId}',
  caregiverActivation: 'rest/family/join',
  caregiverAvatar: 'rest/family/caregiver/avatar/{pictureId}',
  caregiverCode: 'rest/family/caregiver/{caregiverId}/code',
  caregiverFamily: 'rest/family',
  caregiverUpsert: 'rest/family/caregivers',
  caregivers: 'rest/family/caregivers',
  contentPersonalization: 'rest/questionnaire/interests/{locale}',
  contentPersonalizationAnswer: 'rest/questionnaire/interests/{locale}/answer',
  currentBaby: 'rest/profile/baby/{babyId}',
  customerTrackingStats: 'rest/tracking/export',
  deleteMotherTracking: 'rest/mother/tracking/{trackingId}',
  deleteTracking: 'rest/tracking/{trackingId}/baby/{babyId}',
  deletedTrackings: 'rest/tracking/deleted',
  favouriteArticles: 'rest/articles/{locale}/favourites',
  feedback: 'rest/feedback',
  market: 'rest/profile/market',
  motherTracking: 'rest/mother/tracking',
  notifications: 'rest/notifications',
  optIn: 'rest/profile/opt-in',
  problemSolverBadSession: 'rest/articles/{locale}/bad-session',
  problemSolverFull: 'rest/articles/{locale}/problems',
  profile: 'rest/profile',
  profileDelete: 'rest/profile',
  pump: 'rest/pumps/{pumpId}',
  pumpQuestion: 'rest/profile/pump-question',
  pumpSessionCreate: 'rest/tracking/pump-session',
  pumpSessionPrepare: 'rest/tracking/pump-session/prepare',
  pumps: 'rest/pumps',
  timeSlices: 'rest/time-slices',
  tracking: 'rest/tracking',
  trackingByIds: 'rest/tracking/by-ids',
  trackingPicture: 'rest/tracking/picture/{pictureId}',
  trackingPictures: 'rest/tracking/pictures',
  tutorials: 'rest/tutorials/{locale}/{pumpName}',
  userAvailable: 'rest/user/available/{email}',
  virtualFreezer: 'rest/virtualFreezer',
} as const satisfies Record<InterfaceUrlKey, string>

const pumpModels = [
  'Verdane',
  'CalyraPliva',
  'Handsfree',
  'OrrinTavlo',
  'OrrinTavloHF',
  'UnaroHandsfree',
  'BivraHandsfree',
  'Strideo',
  'StrideoPro',
  'StrideoProPlus',
  'StrideoProPlusHF',
  'Glimra',
  'Sorvena',
  'Kinvo',
  'CalyraMini',
]

function market(origin: string, code: string, availableLocales: string[]): MarketConfig {
  const page = (name: string) => `${origin}api/pages/${encodeURIComponent(name)}`
  const links = (name: string) => [{ en_INT: page(name) }]
  const productLinks: ProductLinks = {
    productManual: links('Manual'),
    productVideo: links('Video'),
    productWebsite: links('Pump'),
    productAccessories: links('Accessories'),
  }
  return {
    market: code,
    availableLocales,
    locales: [{ locale: 'en_INT', shopURL: `${origin}api/shop/start`, 'inside-app': true }],
    pumpSupport: true,
    newsletterFlag: true,
    supportedPumps: pumpModels,
    productLinks: pumpModels.map((model) => ({ [model]: [productLinks] })),
    shopLink: page('Shop'),
    storeLocator: page('Stores'),
    contactMarket: page('Contact'),
    contactLactationConsultant: page('Lactation consultants'),
  }
}

function serverConfig(origin: string): Required<ServerConfig> {
  return {
    interfaceBaseUrl: `${origin}api/`,
    interfaceUrls,
    markets: [
      market(origin, 'INT_B2C', ['en_INT', 'en_GB', 'de_DE', 'de_AT', 'de_CH', 'ar_SA']),
      market(origin, 'LINC_B2C', ['en_US']),
      // Canada's shop opens outside the app, and New Zealand has none.
      {
        ...market(origin, 'LCAN_B2C', ['en_CA']),
        locales: [{ locale: 'en_CA', shopURL: `${origin}api/pages/Shop`, 'inside-app': false }],
      },
      // New Zealand has no lactation consultant either, and its code gets no technical support.
      {
        ...market(origin, 'LNZ_B2C', ['en_NZ']),
        locales: [],
        contactLactationConsultant: undefined,
      },
    ],
    maintenance: { show: false },
    aadb2cUrl: `${origin}oidc/auth`,
    aadb2cIssuer: `${origin}oidc`,
    aadb2cClientId: clientId,
    aadb2cRedirectUrl: redirectScheme,
    aadb2cAuthorizationEndpoint: `${origin}oidc/auth?${policyQuery}`,
    aadb2cTokenEndpoint: `${origin}oidc/token?${policyQuery}`,
    aadb2cLogout: `${origin}api/sign-out`,
    aadb2cResetPassword: `${origin}api/password/verify`,
    casUrl: `${origin}api/cas`,
    hybrisLoginUrl: `${origin}api/ticket`,
  }
}

export const configRoutes: OpenRoutes = {
  'GET config/v4': ({ origin }) => serverConfig(origin),
}
