import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { Icon } from '#/Images/icons'

/** The box of a row that can be ticked. The row takes the press, and tells screen readers its state. */
export function CheckMark({ isChecked }: { isChecked: boolean }) {
  const { accent, onAccent, secondaryText } = useAppearance()
  const colors = isChecked
    ? { borderColor: accent, backgroundColor: accent }
    : { borderColor: secondaryText }
  return (
    <View style={[styles.box, colors]}>
      {isChecked && <Icon name="check" size={18} color={onAccent} />}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 7,
  },
})
