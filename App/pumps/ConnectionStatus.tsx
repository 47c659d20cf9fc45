import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { Colors } from '#/shell/theme'

export function ConnectionStatus({ isOnline }: { isOnline: boolean }) {
  const { disabled } = useAppearance()
  return (
    <View style={styles.line}>
      <View style={[styles.dot, { backgroundColor: isOnline ? Colors.rgb_549f70 : disabled }]} />
      <AppText
        font={isOnline ? 'bold_14' : 'regular_14'}
        color={isOnline ? 'accentText' : 'text'}
        style={styles.text}
      >
        {t(
          isOnline
            ? 'pump_list_setting.pump_status_connected'
            : 'pump_list_setting.pump_status_offline',
        )}
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  text: { flexShrink: 1 },
})
