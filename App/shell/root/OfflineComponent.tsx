import { StyleSheet } from 'react-native'

import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { Colors, Fonts, Metrics } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'

/** The strip below the screens that says that there is no network. */
export function OfflineComponent() {
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  return (
    !isOnline && (
      <AppText style={styles.strip} role="status">
        {t('offline.offline_message')}
      </AppText>
    )
  )
}

const styles = StyleSheet.create({
  strip: {
    ...Fonts.style.regular_12,
    paddingVertical: Metrics.verticalScale._15,
    textAlign: 'center',
    color: Colors.rgb_000000,
    backgroundColor: Colors.rgb_eed5de,
  },
})
