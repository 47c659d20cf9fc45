/** The app's root. Loading this module creates the store, which starts restoring the saved state. */
import { useEffect, useState } from 'react'
import { Appearance, Dimensions, LogBox } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { DoubleTapGuard } from '#/components/DoubleTapGuard'
import { setI18nConfig } from '#/i18n'
import { KeyboardRoot } from '#/platform/keyboard'
import { launchScreen } from '#/platform/launchScreen'
import { DirectionRoot } from '#/platform/layoutDirection'
import { network } from '#/platform/network'
import { notifications } from '#/platform/notifications'
import { noteEngineZone } from '#/shell/dates'
import { createNotificationChannel } from '#/shell/notifications'
import { loadFonts } from '#/shell/theme'
import { AppActions } from '#/state/app'
import { rootStore } from './rootStore'

import { logNotificationEvent } from './backgroundNotifications'
import { ErrorBoundary } from './ErrorBoundary'
import { reached } from './milestones'
import { RootContainer } from './RootContainer'

launchScreen.keep()
noteEngineZone()
// Warnings are for the console, not to lie over the app's own screens.
LogBox.ignoreAllLogs()

// Asked for first, so that the files are read while the rest of the start runs.
const fonts = Promise.allSettled([loadFonts()])

const { store, restored } = rootStore()
export { store }

const systemTheme = Appearance.getColorScheme()
store.dispatch(AppActions.darkMode(systemTheme === 'dark' ? 'dark' : 'light'))

/** The saved state tells of the last run's network: after an offline one, the notice would flash up. */
async function noticeNetwork(): Promise<void> {
  if (await network.isConnected()) store.dispatch(AppActions.checkInternetConnection(true))
}
void noticeNetwork().catch(() => undefined)

/** Without them nothing would be drawn until the first measurement. */
const firstMetrics = initialWindowMetrics ?? {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
}

/** The first drawing can wait for its language, typeface and data, but the app must come up without them. */
const longestWait = 3000

async function prepare(): Promise<void> {
  const prepared = Promise.allSettled([setI18nConfig(), fonts, restored])
  await Promise.race([prepared, new Promise((resolve) => setTimeout(resolve, longestWait))])
}

export function App() {
  const [isReady, setReady] = useState(false)
  useEffect(() => {
    reached('modulesRun')
    notifications.onBackgroundEvent(logNotificationEvent)
    void prepare().then(() => {
      reached('prepared')
      setReady(true)
    })
  }, [])
  useEffect(() => {
    if (!isReady) return
    launchScreen.hide()
    void createNotificationChannel()
  }, [isReady])

  return (
    <SafeAreaProvider initialMetrics={firstMetrics}>
      <DirectionRoot>
        <KeyboardRoot>
          <DoubleTapGuard>
            <Provider store={store}>
              {/* Until then the launch screen shows, so the first drawing is already a useful one. */}
              {isReady && (
                <ErrorBoundary>
                  <RootContainer />
                </ErrorBoundary>
              )}
            </Provider>
          </DoubleTapGuard>
        </KeyboardRoot>
      </DirectionRoot>
    </SafeAreaProvider>
  )
}
