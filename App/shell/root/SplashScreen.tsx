import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { LogoDrawing } from '#/components/AppIcon'
import { LoadingSpinner } from '#/components/button'
import { Colors } from '#/shell/theme'

/** Carries on what the phone or the page shows while the app is loading. */
export function SplashScreen() {
  const { surface } = useAppearance()
  return (
    <View style={[styles.page, { backgroundColor: surface }]}>
      <LogoDrawing size={96} color={Colors.rgb_fecd00} />
      <View style={styles.spinner}>
        <LoadingSpinner doNotFill />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  /** Below the mark, which stays in the middle of the page. */
  spinner: {
    position: 'absolute',
    top: '50%',
    marginTop: 72,
    height: 40,
    justifyContent: 'center',
  },
})
