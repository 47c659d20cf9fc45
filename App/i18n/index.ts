import { layoutDirection } from '#/platform/layoutDirection'

export { counted, inForm } from './counted'
export { I18nFallback } from './I18nFallback'
export {
  allAppSupportedLanguages,
  clearPrevLocaleConfigAtRegistration,
  rtl_langs,
  setI18nConfig,
  setI18nConfigBasedOnUserLocale,
  setLocale,
  storeChosenLanguage,
  turnLayoutToLanguage,
} from './i18nSetup'
export { InCurrentLanguage } from './InCurrentLanguage'
export { languagesList } from './languagesList'
export { type Entries, type EntryKey, type TextKey } from './tables'
export { currentLocale, labelOf, t } from './translator'

/** Whether the app is mirrored now. */
export const isRtl = layoutDirection.isRtl
