import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { capForWholeWords } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { Fonts, Metrics } from '#/shell/theme'

interface Props {
  title: string
  itemsLeft: number
  onAdd: () => void
}

const margin = 16

/** Stands above the items: the way to add one, the checklist's name and how many are left. */
export function ChecklistHead({ title, itemsLeft, onAdd }: Props) {
  const { accent, onAccent, inset, line } = useAppearance()
  return (
    <View style={styles.head}>
      <Touchable onPress={onAdd} style={[styles.add, { borderColor: line }]}>
        <View style={[styles.plus, { backgroundColor: accent }]}>
          <Icon name="plus" size={30} color={onAccent} />
        </View>
        <AppText font="bold_16" style={styles.shrinks}>
          {t('checklist.add_item')}
        </AppText>
      </Touchable>
      <View style={styles.summary}>
        <AppText
          role="heading"
          font="bold_22"
          maxFontSizeMultiplier={capForWholeWords(
            title,
            Fonts.size.s22,
            Metrics.screenWidth - 2 * margin,
          )}
          style={styles.shrinks}
        >
          {title}
        </AppText>
        <View style={[styles.count, { backgroundColor: inset }]}>
          <AppText font="regular_14" aria-live="polite">
            {t('checklist.items_left', { count: itemsLeft })}
          </AppText>
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: margin, gap: 20 },
  add: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    borderBottomWidth: 1,
  },
  plus: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  summary: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  count: { paddingVertical: 4, paddingHorizontal: 12, borderRadius: 16 },
  shrinks: { flexShrink: 1 },
})
