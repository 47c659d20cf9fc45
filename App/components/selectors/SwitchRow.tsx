import { Pressable, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { isRtl } from '#/i18n'
import { Colors } from '#/shell/theme'

interface Props {
  label: string
  /** For whoever can't see it, in place of the label. */
  accessibilityLabel?: string
  isOn: boolean
  onChange: (isOn: boolean) => void
  isLocked?: boolean
}

const travel = 20

/** Something that is on or off. The whole row takes the press. */
export function SwitchRow({ label, accessibilityLabel, isOn, onChange, isLocked }: Props) {
  const { accent, disabled } = useAppearance()
  const translateX = isOn ? travel * (isRtl() ? -1 : 1) : 0
  return (
    <Pressable
      role="switch"
      aria-label={accessibilityLabel}
      aria-checked={isOn}
      disabled={isLocked}
      onPress={() => onChange(!isOn)}
      style={styles.row}
    >
      <AppText font="bold_16" style={styles.label}>
        {label}
      </AppText>
      <View style={[styles.track, { backgroundColor: isOn ? accent : disabled }]}>
        <Animated.View
          style={[
            styles.thumb,
            {
              transform: [{ translateX }],
              transitionProperty: 'transform',
              transitionDuration: 120,
            },
          ]}
        />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  label: { flex: 1 },
  track: { width: 32 + travel, padding: 2, borderRadius: 16 },
  thumb: { width: 28, height: 28, borderRadius: 14, backgroundColor: Colors.white },
})
