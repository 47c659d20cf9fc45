import { useEffect, useState } from 'react'
import { Appearance, AppState } from 'react-native'
import { useStore } from 'react-redux'

import { LoadingSpinner } from '#/components/button'
import { now } from '#/platform/clock'
import { startAlerts } from '#/notifications'
import { network } from '#/platform/network'
import { sendRequest } from '#/services/requests'
import { startOutbox } from '#/services/sync'
import { GlobalConstants } from '#/shell/constants'
import { storeText } from '#/shell/storedValues'
import { AppActions } from '#/state/app'
import { type RootState, type RootStore } from '#/state/rootState'
import { StartupActions } from '#/state/startup'
import { openRealmDb } from '#/storage/database'

/** Milliseconds after which an opt-in that is under way counts as left. */
const longAbsence = 300_000

/** After the start, nothing else writes the store's word on whether there is a network. */
function noticeConnection({ dispatch, getState }: RootStore, isConnected: boolean): void {
  if (isConnected === getState().app.isInternetAvailable) return
  dispatch(AppActions.checkInternetConnection(isConnected))
}

function noticeColorScheme({ dispatch }: RootStore): void {
  dispatch(AppActions.darkMode(Appearance.getColorScheme() === 'dark' ? 'dark' : 'light'))
}

function noticeAbsence({ dispatch, getState }: RootStore, timeAway: number): void {
  const { signedIn, opted } = getState().app
  if (!signedIn || timeAway < longAbsence) return
  if (opted.state === 'initial' && !opted.value && opted.market !== null) {
    dispatch(AppActions.optedState({ state: 'background' }))
  }
}

/**
 * Keeps the store informed about the network, the colour scheme and whether the app is in front, sends
 * what was saved on the phone alone, and keeps the phone's alerts. It lives as long as the app,
 * and shows nothing but a spinner while a returning user has to wait for the server's configuration,
 * without which nothing can be asked for.
 */
export function AppStateHandler() {
  const store = useStore<RootState>()
  const [loads, setLoads] = useState(0)

  // The stored state is that of the last run, which mostly ended in the background.
  useEffect(() => {
    const isAway = AppState.currentState === 'background'
    store.dispatch(AppActions.checkAppState(isAway ? 'background' : 'active'))
  }, [store])

  useEffect(() => network.onChange((isConnected) => noticeConnection(store, isConnected)), [store])

  useEffect(() => {
    const opening = openRealmDb()
    const stopOutbox = startOutbox(store)
    const stopAlerts = startAlerts(store)
    return () => {
      stopOutbox()
      stopAlerts()
      void opening.then((database) => database?.close())
    }
  }, [store])

  useEffect(() => {
    noticeColorScheme(store)
    const appearance = Appearance.addChangeListener(() => noticeColorScheme(store))
    return () => appearance.remove()
  }, [store])

  useEffect(() => {
    let leftAt: number | undefined

    async function takeBack() {
      // A call or the control centre comes over the app without sending it away.
      const timeAway = leftAt === undefined ? 0 : now() - leftAt
      leftAt = undefined
      void network.isConnected().then((isConnected) => noticeConnection(store, isConnected))
      noticeAbsence(store, timeAway)
      if (store.getState().remoteConfig.interfaceUrls) return
      setLoads((count) => count + 1)
      await sendRequest(store.dispatch, StartupActions.startup())
      setLoads((count) => count - 1)
    }

    const subscription = AppState.addEventListener('change', (state) => {
      noticeColorScheme(store)
      if (state !== 'active' && state !== 'background') return
      store.dispatch(AppActions.checkAppState(state))
      if (state === 'active') return void takeBack()
      leftAt = now()
      // The stopwatches go by it too.
      void storeText(GlobalConstants.BACKGROUND_TIME_STAMP, String(leftAt))
    })
    return () => subscription.remove()
  }, [store])

  return loads > 0 && <LoadingSpinner />
}
