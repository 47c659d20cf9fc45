/*
 * Shows the categories as a sideways row of drawings that acts as one radio group. It keeps no
 * choice itself: the caller passes the chosen code and gets the code and name of the one pressed.
 */
import { Pressable, ScrollView, StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { t } from '#/i18n'
import { Colors } from '#/shell/theme'

import { categories } from '../categories'
import { CategoryDrawing } from '../CategoryDrawing'

interface Props {
  /**
   * A code that is not among the categories leaves all of them unchecked.
   */
  chosen: number
  onChoose: (code: number, name: string) => void
}

export function CategoryChooser({ chosen, onChoose }: Props) {
  const { text } = useAppearance()
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      aria-label={t('tracking.chooseType')}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.frame}
      contentContainerStyle={styles.row}
    >
      {categories.map(({ code, name, kind }) => (
        <Pressable
          key={code}
          role="radio"
          aria-label={t(`accessibility_labels.${kind}_tracking_label`)}
          aria-checked={code === chosen}
          onPress={() => onChoose(code, name)}
          style={[styles.ring, { borderColor: code === chosen ? text : Colors.transparent }]}
        >
          <CategoryDrawing category={code} size={48} />
        </Pressable>
      ))}
    </ScrollView>
  )
}

/**
 * The border is there even when transparent, so choosing moves nothing. The radius makes a circle:
 * 48 for the drawing, 4 of padding and 6 of border are 58, and half of that is 29.
 */
const styles = StyleSheet.create({
  frame: { flexGrow: 0 },
  row: { paddingHorizontal: 8 },
  ring: { padding: 2, borderWidth: 3, borderRadius: 29 },
})
