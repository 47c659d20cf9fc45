import { useEffect, useState } from 'react'
import { useStore } from 'react-redux'

import { CustomToast } from '#/components/toast'
import { t } from '#/i18n'
import { type RootState } from '#/state/rootState'

import { followLinks } from './followLinks'

const toastDuration = 5000

/** Follows links and imports shared files. It draws only the toast that tells how an import went. */
export function DeepLinkHandler() {
  const store = useStore<RootState>()
  // An object, so that the same text a second time gets its own five seconds.
  const [toast, setToast] = useState<{ message: string }>()

  useEffect(() => followLinks(store, (text) => setToast({ message: t(text) })), [store])

  useEffect(() => {
    if (!toast) return undefined
    const timer = setTimeout(() => setToast(undefined), toastDuration)
    return () => clearTimeout(timer)
  }, [toast])

  return toast ? <CustomToast message={toast.message} /> : null
}
