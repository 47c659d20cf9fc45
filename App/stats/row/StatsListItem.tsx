/*
 * Turns one entry into a row with a picture, an optional date line and its texts, and joins the
 * same facts into a single label for screen readers. The row keeps no selection of its own: the
 * parent passes `isSelected` and the selection mode, and is told of taps and long presses through
 * a callback. Outside that mode a tap goes to navigation instead. A row that is only to be read
 * gets the same content in a plain view.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { kindName } from '#/components/entryKinds'
import { isCramped } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { Icon } from '#/Images/icons'
import { authorBadge, type Viewer } from '#/shell/authorship'
import { formatDate } from '#/shell/dates'
import { useAppNavigation } from '#/shell/navigation'
import { editScreenRedirection } from '#/shell/navigation/openEntry'
import { Colors } from '#/shell/theme'
import { type Tracking } from '#/storage/records'

import { RowPicture } from './RowPicture'
import { ageText, markNames, marksOf, rowTexts } from './rowTexts'
import { useDateTimePattern } from './useDateTimePattern'

interface Props {
  item: Tracking
  isImperial: boolean
  /**
   * Milliseconds, compared with the entry's time to give its age. The parent supplies it, so rows
   * given the same value agree with each other.
   */
  now: number
  /** Without one, no entry is marked as somebody else's. */
  viewer?: Viewer
  /** Only such a row can be selected. */
  isEditable?: boolean
  isSelected?: boolean
  /** Some row is selected: a tap selects, and opens nothing. */
  isSelectForDeletd?: boolean
  /**
   * Gets the state from before the press: `false` means that the row is about to be selected. The
   * row changes its look once the parent passes a new `isSelected`.
   */
  onMultiSelectItem?: (entry: Tracking, wasSelected: boolean) => void
  /** Shows the date, the time and how long ago that is. */
  isValidDate?: boolean
  /** The row is only to be read. */
  isOfflineSession?: boolean
}

/** One entry of a list. A tap opens it, a long press selects it. */
export function StatsListItem(props: Props) {
  const { item, isImperial, now, viewer, isEditable = false, isSelected = false } = props
  const { isSelectForDeletd, onMultiSelectItem, isValidDate, isOfflineSession } = props
  const { surface, inset, secondaryText } = useAppearance()
  const navigation = useAppNavigation()
  const pattern = useDateTimePattern()

  // Stays undefined without a viewer, which drops both the badge on the picture and the author's
  // name in the label.
  const author = viewer && authorBadge(item, viewer)
  const { hasNote, hasStoredMilk } = marksOf(item)
  // Without `isValidDate` both texts are empty, and the filter below keeps them out of the label.
  const date = isValidDate ? formatDate(item.trackAt, pattern) : ''
  const age = isValidDate ? ageText(item, now) : ''
  const texts = rowTexts(item, isImperial)
  // The label holds what sighted users get from pictures and icons too: the kind first, then date,
  // figures, age and marks. Empty parts go before the join, so no stray commas are read.
  const label = [kindName(item), date, ...texts, age, ...markNames(item, author)]
    .filter(Boolean)
    .join(', ')

  const style = [styles.row, { backgroundColor: isSelected ? inset : surface }]
  // Built once for both kinds of row below, so that they look alike except for the arrow.
  const content = (
    <>
      <RowPicture
        entry={item}
        author={author}
        isSelected={isSelected}
        size={isCramped() ? 52 : 70}
      />
      <View style={styles.lines}>
        {isValidDate && (
          <View style={styles.line}>
            <View style={styles.date}>
              <AppText
                font="bold_15"
                maxFontSizeMultiplier={isCramped() ? 1.35 : undefined}
                style={styles.text}
              >
                {date}
              </AppText>
              {hasNote && <Icon name="note" size={16} color={secondaryText} />}
              {hasStoredMilk && <Icon name="storedMilk" size={16} color={secondaryText} />}
            </View>
            <AppText font="bold_12" color="secondaryText" style={styles.text}>
              {age}
            </AppText>
          </View>
        )}
        <View style={styles.line}>
          {texts.map((text, place) => (
            <AppText key={place} font="regular_18" style={styles.text}>
              {text}
            </AppText>
          ))}
        </View>
      </View>
    </>
  )
  // This return comes after all the hooks, so their order holds if the flag changes. With no touch
  // handlers, such a row can be neither opened nor selected.
  if (isOfflineSession) {
    return (
      <View accessible role="group" aria-label={label} style={style}>
        {content}
      </View>
    )
  }

  // Shared by the long press, which can start a selection, and by the tap while one is going on. A
  // row that is not editable ignores both then.
  const select = () => {
    if (isEditable) onMultiSelectItem?.(item, isSelected)
  }
  // `selected` is left undefined outside selection mode, so the row does not present itself as
  // something to select. A tap there also opens entries that are not editable, and passes that
  // flag on.
  return (
    <Touchable
      aria-label={label}
      selected={isSelectForDeletd ? isSelected : undefined}
      onPress={
        isSelectForDeletd ? select : () => editScreenRedirection(navigation, item, isEditable)
      }
      onLongPress={select}
      style={style}
    >
      {content}
      <Icon name="next" size={20} color={Colors.rgb_fecd00} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingStart: 15,
    paddingEnd: 10,
    paddingVertical: 7,
  },
  lines: { flex: 1, gap: 4 },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 10,
  },
  date: { flexDirection: 'row', flexShrink: 1, alignItems: 'center', gap: 4 },
  text: { flexShrink: 1 },
})
