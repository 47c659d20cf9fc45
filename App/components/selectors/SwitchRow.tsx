import { Pressable, StyleSheet } from 'react-native'

import { AppText } from '#/components/AppText'

import { SwitchTrack } from './SwitchTrack'

interface Props {
  label: string
  /** For screen readers, in place of the label. */
  accessibilityLabel?: string
  isOn: boolean
  onChange: (isOn: boolean) => void
  isLocked?: boolean
}

/** Something that is on or off. The whole row takes the press. */
export function SwitchRow({ label, accessibilityLabel, isOn, onChange, isLocked }: Props) {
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
      <SwitchTrack isOn={isOn} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  label: { flex: 1 },
})
