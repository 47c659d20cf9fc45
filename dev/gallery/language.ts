/** Sets the language and the direction that the address asks for, before the groups take their texts. */
import { isRtl, rtl_langs, setLocale } from '#/i18n'
import { layoutDirection } from '#/platform/layoutDirection'
import { restartApp } from '#/platform/restart'

import { address } from './address'

setLocale(address.language)

const isMirrored = rtl_langs.includes(address.language)

/** False until the page has loaded anew in the other direction. */
export const isReady = isMirrored === isRtl()

if (!isReady) {
  layoutDirection.force(isMirrored)
  void restartApp()
}
