import { analyticsNames } from './analyticsNames'
import { serverAddresses } from './serverAddresses'

/** How an entry was captured. */
const trackingModes = {
  TRACKING_MODE_MANUAL: 'manual',
  TRACKING_MODE_VOICE: 'voice',
  TRACKING_MODE_CONNECTED: 'connected',
  TRACKING_MODE_WATCH: 'watch',
  TRACKING_MODE_STRIDEO: 'strideo',
  TRACKING_MODE_NONE: 'none',
} as const

/** What a link inside web content asks the app to do; compared with the link up to its first "?". */
const contentLinks = {
  OPEN_EXTERNAL: 'ridaredizivi://openexternal',
  OPEN_WEBVIEW: 'ridaredizivi://openwebview',
  OPEN_SCREEN: 'ridaredizivi://open',
} as const

export const Constants = {
  ...serverAddresses,
  ...trackingModes,
  ...contentLinks,
  ...analyticsNames,
  /** Wraps the answers of the ticket sign-in. */
  CALLBACK_GRAP_TICKET: 'grepTicket',
  /** Names that stand in until the user gives her own. */
  MOM_NAME: 'Mom',
  BABY_NAME: 'Baby 1',
  /** Display names by the number that a pump reports. */
  PUMP_PHASE: ['Stimulation', 'Expression'],
  PUMP_RHYTHEM: ['Signature', 'Lifestyle'],
  /** Highest container and tray number in the milk freezer. */
  VIRTUAL_MILK_STORAGE_LIMIT: '9999',
} as const
