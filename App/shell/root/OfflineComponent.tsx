/*
 * Draws a strip of text while the store's isInternetAvailable is false, and otherwise nothing, so
 * it takes no room.
 */
import { StyleSheet } from 'react-native'

import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { Colors, Metrics } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'

/** The strip below the screens that says that there is no network. */
export function OfflineComponent() {
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  return (
    !isOnline && (
      <AppText font="regular_12" align="center" style={styles.strip} role="status">
        {t('offline.offline_message')}
      </AppText>
    )
  )
}

/**
 * Text and background colours are both fixed here, so the strip does not follow the light or dark
 * appearance.
 */
const styles = StyleSheet.create({
  strip: {
    paddingVertical: Metrics.verticalScale._15,
    color: Colors.rgb_000000,
    backgroundColor: Colors.rgb_eed5de,
  },
})
