import { ActivityIndicator, StyleSheet } from 'react-native'

import { t } from '#/i18n'
import { Colors } from '#/shell/theme'

/**
 * Shows that something is under way. It covers its parent and takes the touches meant for what lies
 * beneath, unless `doNotFill` leaves it in the layout.
 */
export function LoadingSpinner({ doNotFill = false }: { doNotFill?: boolean }) {
  return (
    <ActivityIndicator
      // On phones this component passes `aria-label` over.
      accessible
      accessibilityLabel={t('accessibility_labels.loading')}
      color={Colors.rgb_767676}
      style={!doNotFill && styles.cover}
    />
  )
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 999,
  },
})
