import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

import { AppText } from '#/components/AppText'
import { Touchable } from '#/components/Touchable'
import { Colors } from '#/shell/theme'

interface Props<Value> {
  /** The title of the group, for screen readers. */
  label: string
  options: readonly {
    readonly value: Value
    readonly label: string
    /** For screen readers, in place of the label. */
    readonly spokenLabel?: string
  }[]
  /** Without one nothing is chosen yet. */
  value?: Value
  /** Called when the choice changes. */
  onChange: (value: Value) => void
  style?: StyleProp<ViewStyle>
}

/** Answers of which one can be chosen, one below the other unless `style` says otherwise. */
export function RadioGroup<Value extends string | number>(props: Props<Value>) {
  const { label: title, options, value: chosen, onChange, style } = props
  return (
    <View role="radiogroup" aria-label={title} style={style}>
      {options.map(({ value, label, spokenLabel = label }) => (
        <Touchable
          key={value}
          role="radio"
          aria-label={spokenLabel}
          aria-checked={value === chosen}
          onPress={() => value !== chosen && onChange(value)}
          style={styles.option}
        >
          <View style={styles.ring}>{value === chosen && <View style={styles.dot} />}</View>
          <AppText style={styles.label}>{label}</AppText>
        </Touchable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    padding: 8,
    borderRadius: 8,
  },
  ring: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 12,
    borderColor: Colors.rgb_ffcd00,
  },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: Colors.rgb_ffcd00 },
  label: { flexShrink: 1 },
})
