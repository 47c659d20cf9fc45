import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { Colors } from '#/shell/theme'

/** Floats over the dashboard while it brings the phone up to date. */
export function DashboardApisLoader({ percentage }: { percentage: number }) {
  const { surface } = useAppearance()
  return (
    <View role="status" style={[styles.card, { backgroundColor: surface }]}>
      <AppText font="bold_14" style={styles.text}>
        {t('data_loader.downloading_data')}...
      </AppText>
      <AppText font="bold_14" align="end" style={styles.percentage}>
        {percentage}%
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    bottom: 20,
    start: 15,
    width: '75%',
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 15,
    borderRadius: 10,
    boxShadow: `0 2px 10px ${Colors.rgba_0000004c}`,
  },
  text: { width: '80%' },
  percentage: { width: '20%' },
})
