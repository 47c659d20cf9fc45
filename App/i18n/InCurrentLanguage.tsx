import { Fragment, type ReactNode, useSyncExternalStore } from 'react'

import { currentLocale, onLocaleChange } from './translator'

/**
 * Goes around each screen and builds it anew when the language changes. A redraw wouldn't do: the
 * React Compiler keeps what `t` answered the first time.
 */
export function InCurrentLanguage({ children }: { children: ReactNode }) {
  const locale = useSyncExternalStore(onLocaleChange, currentLocale)
  return <Fragment key={locale}>{children}</Fragment>
}
