import { useLayoutEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context'
import { StatusBar } from 'expo-status-bar'

import { useAppearance } from '#/components/appearance'
import { DialogHost } from '#/components/dialog'
import { ToastHost } from '#/components/toast'
import { Colors } from '#/shell/theme'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'

import { RootNavigator } from './RootNavigator'
import { RootServices } from './rootServices'
import { useBluetoothPermission } from './useBluetoothPermission'
import { useDashboardReload } from './useDashboardReload'
import { useIdleReload } from './useIdleReload'
import { useCookieCleanup } from './useCookieCleanup'
import { useViewerColor } from './useViewerColor'

/** Everything below the app's root: the screens, and what runs beside them as long as the app does. */
export function RootContainer() {
  const dispatch = useAppDispatch()
  const signedIn = useAppSelector(({ app }) => app.signedIn)
  const isViewerOpen = useViewerColor()
  const { isDark, surface } = useAppearance()
  const backgroundColor = isViewerOpen ? Colors.rgb_000000 : surface

  // Before any screen's own effects, which read both.
  useLayoutEffect(() => {
    GetterSetter.setDashboardLoaded(false)
    dispatch(HomeActions.isPumpConnected(false))
  }, [dispatch])
  useCookieCleanup()
  useDashboardReload()
  useBluetoothPermission()
  const onTouch = useIdleReload()

  return (
    <View
      style={[styles.fill, { backgroundColor }]}
      // Asked before the touched view is, which then gets the touch as usual.
      onStartShouldSetResponderCapture={() => {
        onTouch()
        return false
      }}
    >
      <StatusBar style={isViewerOpen || isDark ? 'light' : 'dark'} />
      {signedIn && <StatusBarSpace />}
      <DialogHost above={<ToastHost />}>
        {/* Tells the screens what is left of the phone's own areas below that space. */}
        <SafeAreaProvider>
          <RootNavigator />
        </SafeAreaProvider>
        <RootServices />
      </DialogHost>
    </View>
  )
}

function StatusBarSpace() {
  const { top } = useSafeAreaInsets()
  return <View style={{ height: top }} />
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
