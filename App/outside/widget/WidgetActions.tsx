import { useEffect } from 'react'
import { useStore } from 'react-redux'

import { ModuleWithEmitter } from '#/platform/extensions'
import { type RootState } from '#/state/rootState'

import { keepLockScreen } from './lockScreen'
import { followActions } from './performActions'
import { reportSessions } from './reportSessions'

/** While a user is signed in: shows her stopwatches outside the app, and opens what an action names. */
export function WidgetActions() {
  const store = useStore<RootState>()
  useEffect(() => {
    const ends = [reportSessions(store), keepLockScreen(store), followActions(store)]
    ModuleWithEmitter.widgetInitialEvent()
    return () => ends.forEach((end) => end())
  }, [store])
  return null
}
