/*
 * Shows a titled list over the caller's screen and reports the entry that is pressed. The marked
 * row is looked up by id on each render, and its index decides both where the list opens and which
 * row is highlighted. No selection is kept here: the mark moves only when the caller passes
 * another `selectedValue` or other data.
 */
import { use } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { IconButton } from '#/components/IconButton'
import { LongList } from '#/components/list'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { Colors, verticalScale } from '#/shell/theme'

interface ListEntry {
  readonly id: number
  readonly value: string
}

interface Props {
  headerText: string
  data: readonly ListEntry[]
  /** Called with the pressed entry. The sheet stays until its caller takes it away. */
  getItem: (entry: ListEntry) => void
  /** The `id` of the entry to mark. */
  selectedValue?: number | string
  /** Shown after each value. */
  units?: string
  /** With it there is a close button. */
  close?: () => void
}

/** The list opens at the marked entry, with so many rows above it. */
const rowsAbove = 4

/** A sheet over the caller's screen with a list to choose from. */
export function CustomMeasurementListView(props: Props) {
  const { headerText, data, getItem, selectedValue, units, close } = props
  const { text, pick } = useAppearance()
  const selectedColor = pick(Colors.rgb_646363, text)
  // Read from the context itself, since `useSafeAreaInsets` throws where no provider is above;
  // here the inset is then 0. As padding of the list's content it lets the last row scroll clear
  // of the phone's bottom edge.
  const bottom = use(SafeAreaInsetsContext)?.bottom ?? 0
  // Both sides are compared as text, so 9 and "9" match. For "9" in `StatesList` this is index 8,
  // and the list opens at 8 - 4 = 4; an index up to 4 opens it at the top. Without a match it is
  // -1, which no row's index equals, so nothing is marked.
  const marked = data.findIndex(({ id }) => String(id) === String(selectedValue))
  return (
    <View style={[styles.sheet, { backgroundColor: pick(Colors.white, Colors.rgb_373838) }]}>
      <View style={styles.header}>
        <AppText role="heading" font="bold_18" align="center">
          {headerText}
        </AppText>
        {close && (
          <IconButton
            name="cross"
            label={t('accessibility_labels.close_button')}
            onPress={close}
            color={Colors.rgb_888B8D}
            style={styles.close}
          />
        )}
      </View>
      <LongList
        label={headerText}
        initialScrollIndex={marked > rowsAbove ? marked - rowsAbove : undefined}
        showsVerticalScrollIndicator
        data={data}
        keyExtractor={({ id }) => String(id)}
        contentContainerStyle={{ paddingBottom: bottom }}
        renderItem={({ item, index }) => {
          const isSelected = index === marked
          return (
            <Touchable selected={isSelected} onPress={() => getItem(item)} style={styles.row}>
              <AppText
                font={isSelected ? 'bold_16' : 'regular_16'}
                style={isSelected && { color: selectedColor }}
              >
                {units ? `${item.value} ${units}` : item.value}
              </AppText>
            </Touchable>
          )
        }}
      />
    </View>
  )
}

/**
 * The header's side padding of 58 keeps a long title off the close button, which takes 48 plus its
 * distance of 8 from the end. In `sheet`, `top` has to follow the spread to override its 0.
 */
const styles = StyleSheet.create({
  sheet: {
    ...StyleSheet.absoluteFill,
    top: verticalScale(5),
    borderTopStartRadius: 25,
    borderTopEndRadius: 25,
    boxShadow: `0 6px 6px ${Colors.rgba_0000004c}`,
  },
  header: { justifyContent: 'center', minHeight: 60, paddingHorizontal: 58 },
  close: { position: 'absolute', end: 8 },
  row: {
    minHeight: Math.max(verticalScale(50), 44),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 0.5,
    borderTopColor: Colors.rgb_979197,
  },
})
