import { Pressable, StyleSheet } from 'react-native'

import { AppText } from '#/components/AppText'
import { capForWholeWords } from '#/components/fontScale'
import { Fonts, Metrics } from '#/shell/theme'

import { SwitchTrack } from './SwitchTrack'

interface Props {
  label: string
  /** For screen readers, in place of the label. */
  accessibilityLabel?: string
  isOn: boolean
  onChange: (isOn: boolean) => void
  isLocked?: boolean
}

/** What the switch and the margins of a card leave. */
const labelWidth = Metrics.screenWidth - 128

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
      <AppText
        font="bold_16"
        maxFontSizeMultiplier={capForWholeWords(label, Fonts.size.s16, labelWidth)}
        style={styles.label}
      >
        {label}
      </AppText>
      <SwitchTrack isOn={isOn} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  label: { flex: 1, minWidth: 0, paddingVertical: 4 },
})
