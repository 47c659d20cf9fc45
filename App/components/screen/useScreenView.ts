import { use, useEffect } from 'react'
import { NavigationContext } from '@react-navigation/native'

import { Analytics } from '#/shell/analytics'

/** Tells analytics of the screen when it opens, and if asked also whenever it comes forward again. */
export function useScreenView(name: string | undefined, onEveryVisit: boolean): void {
  const navigation = use(NavigationContext)
  useEffect(() => {
    if (!name) return
    const log = () => void new Analytics().logScreenView(name)
    log()
    if (!onEveryVisit || !navigation) return
    // The first "focus" can come after the screen has opened, and is no new visit.
    let hasLeft = false
    const subscriptions = [
      navigation.addListener('blur', () => (hasLeft = true)),
      navigation.addListener('focus', () => hasLeft && log()),
    ]
    return () => subscriptions.forEach((unsubscribe) => unsubscribe())
  }, [name, onEveryVisit, navigation])
}
