/*
 * Draws one radio card with a title, an explanation and a round check mark. It keeps no state: the
 * parent says whether it is chosen and gets every press, also one on the card that is already
 * chosen. That at most one card is marked is therefore up to the parent.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Touchable } from '#/components/Touchable'
import { Icon } from '#/Images/icons'

interface Props {
  title: string
  /**
   * Used twice: as the visible second line and as the accessibility hint.
   */
  info: string
  /** For screen readers. */
  label: string
  isChosen: boolean
  onPress: () => void
}

/** A card for one system of units. */
export function UnitOption({ title, info, label, isChosen, onPress }: Props) {
  const { inset, accent, onAccent, disabled } = useAppearance()
  // The border is there in both states and takes the background's colour when not chosen, so
  // choosing a card doesn't shift its content.
  return (
    <Touchable
      role="radio"
      aria-label={label}
      accessibilityHint={info}
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.card, { backgroundColor: inset, borderColor: isChosen ? accent : inset }]}
    >
      <View style={styles.head}>
        <AppText font="bold_18" style={styles.title}>
          {title}
        </AppText>
        <View
          style={[
            styles.mark,
            isChosen ? { backgroundColor: accent, borderColor: accent } : { borderColor: disabled },
          ]}
        >
          {isChosen && <Icon name="check" size={18} color={onAccent} />}
        </View>
      </View>
      <AppText font="regular_14" color="secondaryText">
        {info}
      </AppText>
    </Touchable>
  )
}

/**
 * The radius of 15 is half of the mark's 30, which makes it a circle.
 */
const styles = StyleSheet.create({
  card: { gap: 4, padding: 16, borderWidth: 2, borderRadius: 18 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1 },
  mark: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 15,
  },
})
