import { StyleSheet, Text } from 'react-native'

import { fontScaleCap } from '#/components/fontScale'
import { t } from '#/i18n'
import { Colors, Fonts, Metrics } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'

/** The strip below the screens that says that there is no network. */
export function OfflineComponent() {
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  return (
    !isOnline && (
      <Text style={styles.strip} maxFontSizeMultiplier={fontScaleCap.text} role="status">
        {t('offline.offline_message')}
      </Text>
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
