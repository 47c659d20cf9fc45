/** Keys of the preferences store, which the app's native extensions read too: two-letter language codes. */
export const preferenceKeys = {
  SELECTED_LANGUAGE_LOCALE: 'selected_language_locale',
  /** The phone's language when the user chose another one in the app. */
  DEVICE_LAN_AT_THE_TIME_WHEN_CHAG_FROM_APP: 'device_lang_when_changed_from_app',
  /** The phone's language taken over at sign-up or sign-in. */
  APP_VISIBILITY_CHANGED_AT_THE_TIME_OF_SIGNUP_LOGIN:
    'app_visibility_changed_at_the_time_of_signup_or_login',
} as const
