/** Names and values that the analytics service reports on, letter for letter. */

const events = {
  TRACKINGS: 'tracking',
  PUMP_TRACKING: 'pump_tracking',
  PAIR_SUCCESSFULLY: 'successful_pairing',
  SUCCESSFUL_CONNECTION: 'successful_connection',
  VIRTUAL_FREEZER: 'virtual_freezer',
  QUESTIONNAIRE_INTERACTION: 'questionnaire_interaction',
  CHECKLIST_MANAGEMENT: 'checklist_management',
  CONTENT_INTERACTION: 'content_interaction',
  SHARE: 'share',
  STORE_LOCATOR: 'store_locator',
  VIDEO_TUTORIALS: 'video_tutorials',
  REMINDERS: 'reminders',
  CAREGIVER_EVENT: 'Caregiver',
  SIGN_UP: 'sign_up',
  LOGIN: 'login',
  FEEDBACK: 'button_click',
  SHOP: 'button_click',
} as const

const userProperties = {
  PUMP_USER: 'pump_user',
  JOURNEY_STAGE: 'journey_stage',
} as const

/** Which button a "button_click" was. */
const buttons = {
  LAST_TRACKED_PRESS: 'last_tracked_sessions',
  START_PUMP_PAIRING_FROM_MY_BABY: 'connect_pump_from_my_baby_screen',
  START_PUMP_PAIRING_FROM_PUMPING_SCREEN: 'connect_pump_from_tracking_screen',
  SIGN_UP: 'sign_up',
  LOGIN: 'login',
} as const

/** `tracking_type` of the event "tracking". */
const savedTrackings = {
  SAVE_BREASTFEEDING_TRACKING: 'breastfeeding',
  SAVE_PUMPING_TRACKING: 'pumping',
  SAVE_BOTTLE_TRACKING: 'bottle',
  SAVE_DIAPERS_TRACKING: 'diapers',
  SAVE_SLEEP_TRACKING: 'sleep',
  SAVE_WEIGHT_TRACKING: 'weight',
  SAVE_LENGTH_TRACKING: 'length',
  SAVE_CONTRACTION_TRACKING: 'contractions',
  SAVE_PICTURE_TRACKING: 'pictures',
} as const

/** Parameters of the event "Caregiver". */
const caregiverValues = {
  MOM: 'mom',
  CAREGIVER: 'caregiver',
  NEW_USER: 'new_user',
  MOM_TO_CAREGIVER: 'mom_to_caregiver',
  INVITATION_CREATED: 'invitation_created',
  DELETIONS: 'deletions',
} as const

/**
 * Merging into one flat object means that a key found in two groups keeps the value of the later
 * one. `SIGN_UP` and `LOGIN` stand in both `events` and `buttons`; that does no harm while their
 * texts are equal, but a change in `events` alone would not show here. Different keys may share a
 * text, as `FEEDBACK` and `SHOP` do. `Constants` spreads this object after its addresses, tracking
 * modes and content links, so a key that repeats one of those would replace it there.
 */
export const analyticsNames = {
  ...events,
  ...userProperties,
  ...buttons,
  ...savedTrackings,
  ...caregiverValues,
} as const
