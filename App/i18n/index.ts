import { layoutDirection } from '#/platform/layoutDirection'

export { I18nFallback } from './I18nFallback'
export { type Entries, type EntryKey, type TextKey } from './tables'
export { currentLocale, t, useCurrentLocale } from './translator'

/** Whether the app is mirrored now. */
export const isRtl = layoutDirection.isRtl
