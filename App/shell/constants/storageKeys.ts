/**
 * Where the app keeps single values on the phone. Values are texts: "true" and "false" for flags,
 * milliseconds since 1970 for moments, whole seconds for durations, JSON for lists and records, and
 * "" for a value that was cleared. A name that misleads has a comment; the keys are fixed by what
 * installed apps have stored.
 */

/** Stopwatches and the sessions started by voice. */
const stopwatchKeys = {
  IS_LEFT_TIMER_STARTED: 'left_timer_started',
  START_TIMESTAMP_BFnP_LEFT: 'start_time_left',
  /** "true", "pause" or "false". */
  IS_TIME_ACTIVE_BFnP_LEFT: 'is_time_active_left',
  IS_LEFT_START: 'isLeftStart',
  LEFT_TIMER_VALUE: 'left_timer_value',
  IS_RIGHT_TIMER_STARTED: 'right_timer_started',
  START_TIMESTAMP_BFnP_RIGHT: 'start_time_right',
  IS_TIME_ACTIVE_BFnP_RIGHT: 'is_time_active_right',
  IS_RIGHT_START: 'isRightStart',
  RIGHT_TIMER_VALUE: 'right_timer_value',
  PAUSE_RIGHT_TIMER: 'pause_timer_right',
  RESET_TIMER: 'reset_timer',
  /** Chosen start of the running breastfeeding session. */
  DETAINED_CALENDAR_VALUE_WITHOUT_PUMPING: 'detained_calendar_value_without_pumping',
  IS_BOTH_BF_SELECTED: 'is_both_bf_selected',
  /** "true": the session started last is breastfeeding; "false": pumping. */
  BF_SESSION_TYPE: 'bf_session_type',
  BACKGROUND_TIME_STAMP: 'background_time',
  LAST_SIRI_SESSION: 'last_session',
  IS_P_TIMER_STARTED: 'p_timer_started',
  START_TIMESTAMP_P: 'start_time_p',
  IS_TIME_ACTIVE_P: 'is_time_active_p',
  PUMPING_TIMER_VALUE: 'p_timer_value',
  PUMPING_START_TIMESTAMP: 'pumping_start_timestamp',
  PUMPING_TIMER_OFFSET: 'pumping_timer_offset',
  P_RESET_TIMER: 'p_reset_timer',
  /** Chosen start of the running *pumping* session. */
  DETAINED_CALENDAR_VALUE_BREASTFEEDING: 'detained_calendar_value_breastfeeding',
  /** A connected pump is running a session. */
  BOTH_TIMER_ACTIVE: 'both_timer_active',
  /** The pumped milk goes into the milk freezer. */
  PUMPING_IS_VIRTUAL_FREEZER: 'pumping_is_virtual_freezer',
  START_TIMESTAMP_SLEEP: 'start_time_sleep',
  IS_TIME_ACTIVE_SLEEP: 'is_time_active_sleep',
  SAVED_SLEEP_TIMER: 'is_sleep_saved',
  DETAINED_CALENDAR_VALUE_SLEEP: 'detained_calendar_value_sleep',
  IS_SLEEP: 'isSleep',
  SLEEP_START_TIMESTAMP: 'sleep_start_timestamp',
  SLEEP_TIMER_OFFSET: 'sleep_timer_offset',
  SLEEP_TIMER_VALUE: 'sleep_timer_value',
  FREQUENCY_TIMER_VALUE: 'frequency_timer_value',
  DURATION_TIMER_VALUE: 'duration_timer_value',
  IS_TIME_ACTIVE_DURATION: 'is_time_active_duration',
  IS_TIME_ACTIVE_FREQUENCY: 'is_time_active_frequency',
  IS_DURATION_TIMER_STARTED: 'duration_started',
  IS_FREQUENCY_TIMER_STARTED: 'frequency_started',
  START_TIMESTAMP_DURATION: 'start_time_duration',
  START_TIMESTAMP_FREQUENCY: 'start_time_frequency',
  IS_THIS_FIRST_SESSION: 'first_session',
} as const

const accountKeys = {
  USER_NAME: 'user_name',
  USER_LAST_EMAIL: 'user_last_email',
  /** Another account at the next sign-in has the local data cleared first. */
  USER_LAST_LOGGEDIN_EMAIL: 'user_last_loggedin_email',
  /** Record whose `ids` are the accounts that have signed in on this phone before. */
  IS_FIRST_LOGIN_COMPLETED: 'first_login',
  /** Only ever a name in the secure credential store. */
  REFRESH_TOKEN: 'refresh_token',
  /** Name of the identity provider that signed the user in; no password. */
  REFRESH_PASSWORD: 'refresh_password',
  SELECTED_LOCALE: 'selected_locale',
  SELECTED_TIME_ZONE: 'selected_timezone',
  UNITS: 'units',
  BABY_ID: 'baby_id',
  /** Display name, not a code. */
  SELECTED_LANGUAGE: 'selected_language',
  SELECTED_TAB_NAME: 'selected_tab_name',
  CONNECTED_DEVICE: 'device',
  CONNECTED_DEVICE_ID: 'device_id',
  NOTIFIED_VERSION: 'notified_version',
  Last_Remind_Timestamp: 'last_reminded_timestamp',
  LAST_UPDATE_TIMESTAMP: 'last_update_timestamp',
  FANCY_POPUP_SHOWN: 'fancy_popup_shown',
  NOTIF_PERMISSIONS: 'notification_permissions',
  /** For a start without a network. */
  DASHBOARD_ARTICLES: 'dashboard_articles',
  /** How far the records of each pump have been imported. */
  PUMP_IMPORTS: 'pump_imports',
} as const

/** Switches of the settings, and which popups and notifications are due. A missing switch counts as on. */
const noticeKeys = {
  VOLUME_NEVER_SHOW_AGAIN: 'never_show_again',
  PUMP_COMPLETE_NEVER_SHOW_AGAIN: 'pump_complete_never_show_again',
  NEVER_SHOW_BAD_ARTICLES: 'never_show_bad_articles',
  BCA_POPUP_NOTIF: 'bca_popup_notif',
  CP_POPUP_NOTIF: 'cp_popup_notif',
  BIRTHDAY_POPUP_NOTIF: 'birthday_popup_notif',
  VIRTUAL_FREEZER_CONGRTS_NOTIF: 'virtual_freezer_popup_notif',
  MILK_ABOUT_TO_EXPIRE_NOTIF: 'milk_about_to_expire',
  MILK_EXPIRE_NOTIF: 'milk_expire_notif',
  VIRTUAL_FREEZER_CONGRTS: 'virtual_freezer_popup',
  /** The bottle's milk comes from the milk freezer. */
  IS_VIRTUAL_FREEZER: 'is_virtual_freezer',
  /** When each baby's birth date is asked about next. */
  SCHEDULED_NOTIFICATIONS: 'scheduled_notifications',
  NEVER_SHOW_BABY_BIRTHDAY_NOTIFICATION: 'never_show_notification',
  BCA_BEFORE_BIRTH_NOTIFICATION: 'bca_before_birth_notification',
  BCA_AFTER_BIRTH_NOTIFICATION: 'bca_after_birth_notification',
  EXACT_ALARMS_OFFERED: 'exact_alarms_offered',
  CP_NOTIFICATION_FIREDATE: 'cp_notification_firedate',
} as const

/** Keys of the key-value store. */
export const storageKeys = { ...stopwatchKeys, ...accountKeys, ...noticeKeys } as const
