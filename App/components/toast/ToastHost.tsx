import { use, useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { currentToast, onToastChange } from './ToastMessage'
import { ToastView } from './ToastView'

/** Draws what `ToastMessage` is given. It stands once at the root, after everything that it covers. */
export function ToastHost() {
  const toast = useSyncExternalStore(onToastChange, currentToast)
  const top = (use(SafeAreaInsetsContext)?.top ?? 0) + 16
  return (
    <View pointerEvents="box-none" style={[styles.host, { top }]}>
      {toast && <ToastView key={toast.id} toast={toast} />}
    </View>
  )
}

const styles = StyleSheet.create({
  host: { position: 'absolute', start: 16, end: 16, zIndex: 1000 },
})
