import { deviceTag, t } from './translator'

/** The translator as most screens take it. Its `locale` stays the phone's own, whatever the app speaks. */
export const I18nFallback = { locale: deviceTag, t } as const
