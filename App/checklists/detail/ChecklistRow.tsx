import { Pressable, StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { capForWholeWords } from '#/components/fontScale'
import { SwipeRow } from '#/components/list'
import { SwitchTrack } from '#/components/selectors/SwitchTrack'
import { t } from '#/i18n'
import { Fonts, Metrics } from '#/shell/theme'

import { type ShownItem } from '../checklistRules'

interface Props {
  item: ShownItem
  onToggle: (item: ShownItem) => void
  onHide: (item: ShownItem) => void
}

/** What the switch and the margins leave. */
const textWidth = Metrics.screenWidth - 100

/** An item with its switch. The whole row takes the press, and a swipe uncovers "delete". */
export function ChecklistRow({ item, onToggle, onHide }: Props) {
  const { uuid, title, isEnabled } = item
  const { line } = useAppearance()
  return (
    <SwipeRow
      id={uuid}
      action={{
        title: t('generic.delete'),
        subject: title,
        label: t('accessibility_labels.delete_for') + title,
        onPress: () => onHide(item),
      }}
    >
      <Pressable
        role="switch"
        aria-label={t('accessibility_labels.switch') + title}
        aria-checked={isEnabled}
        onPress={() => onToggle(item)}
        style={[styles.row, { borderColor: line }]}
      >
        <AppText
          color={isEnabled ? 'secondaryText' : 'text'}
          maxFontSizeMultiplier={capForWholeWords(title, Fonts.size.s16, textWidth)}
          style={styles.title}
        >
          {title}
        </AppText>
        {/* The key keeps the switch from sliding when the list reuses this row for another item. */}
        <SwitchTrack key={uuid} isOn={isEnabled} />
      </Pressable>
    </SwipeRow>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 56,
    marginHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  /** In the browser a very long word, such as a pasted link, would push the switch out of the row. */
  title: { flex: 1, minWidth: 0 },
})
