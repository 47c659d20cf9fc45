import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { t } from '#/i18n'
import { Colors } from '#/shell/theme'

/**
 * Shows that something is under way. It covers its parent and takes the touches meant for what lies
 * beneath, unless `doNotFill` leaves it in the layout.
 */
export function LoadingSpinner({ doNotFill = false }: { doNotFill?: boolean }) {
  const { raised, line } = useAppearance()
  const spinner = (
    <ActivityIndicator
      // On phones this component passes `aria-label` over.
      accessible
      accessibilityLabel={t('accessibility_labels.loading')}
      color={Colors.rgb_767676}
    />
  )
  if (doNotFill) return spinner
  return (
    <View style={styles.cover}>
      <View style={[styles.disc, { backgroundColor: raised, borderColor: line }]}>{spinner}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 999,
  },
  /** Sets it off from the photo or drawing beneath, which it would seem to load. */
  disc: {
    padding: 20,
    borderWidth: 1,
    borderRadius: 40,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.2)',
  },
})
