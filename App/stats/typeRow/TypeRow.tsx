import { useEffect, useRef } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { Touchable } from '#/components/Touchable'
import { t, type TextKey } from '#/i18n'
import { layoutDirection } from '#/platform/layoutDirection'
import { GlobalConstants } from '#/shell/constants'
import { Colors } from '#/shell/theme'

import { statsHeader, type StatsType } from './statsHeaderConfig'
import { TypeDrawing } from './TypeDrawing'

const labels: Record<StatsType, TextKey> = {
  [GlobalConstants.TRACKING_TYPE_SELECT_ALL]: 'accessibility_labels.all_tracking_label',
  [GlobalConstants.TRACKING_TYPE_DAILY_TRACK]: 'accessibility_labels.daily_track',
  [GlobalConstants.TRACKING_TYPE_BREASTFEEDING]:
    'accessibility_labels.breastfeeding_tracking_label',
  [GlobalConstants.TRACKING_TYPE_PUMPING]: 'accessibility_labels.pumping_tracking_label',
  [GlobalConstants.TRACKING_TYPE_BOTTLE]: 'accessibility_labels.bottle_tracking_label',
  [GlobalConstants.TRACKING_TYPE_DIAPER]: 'accessibility_labels.nappy_tracking_label',
  [GlobalConstants.TRACKING_TYPE_SLEEP]: 'accessibility_labels.sleep_tracking_label',
  [GlobalConstants.TRACKING_TYPE_GROWTH]: 'accessibility_labels.length_tracking_label',
  [GlobalConstants.TRACKING_TYPE_WEIGHT]: 'accessibility_labels.weight_tracking_label',
  [GlobalConstants.TRACKING_TYPE_PICTURE]: 'accessibility_labels.picture_tracking_label',
  [GlobalConstants.TRACKING_TYPE_CONTRACTION]: 'accessibility_labels.contraction_tracking_label',
}

const buttonSize = 58
const margin = 8

interface Props {
  isListViewSelected: boolean
  typeSelected: StatsType
  onSelect: (type: StatsType) => void
}

/** The round buttons that choose what the statistics show. */
export function TypeRow({ isListViewSelected, typeSelected, onSelect }: Props) {
  const { accent, isDark } = useAppearance()
  const hidden = isListViewSelected
    ? GlobalConstants.TRACKING_TYPE_DAILY_TRACK
    : GlobalConstants.TRACKING_TYPE_PICTURE
  const types = statsHeader
    .map(({ trackingType }) => trackingType)
    .filter((type) => type !== hidden)
  const row = useCentred(types.indexOf(typeSelected), types.length)
  const selected = { backgroundColor: accent, borderColor: isDark ? accent : Colors.rgb_898d8d99 }
  return (
    <View>
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
      >
        {types.map((type) => (
          <Touchable
            key={type}
            aria-label={t(labels[type])}
            selected={type === typeSelected}
            onPress={() => onSelect(type)}
            style={[styles.button, type === typeSelected && selected]}
          >
            <TypeDrawing type={type} size={48} />
          </Touchable>
        ))}
      </ScrollView>
    </View>
  )
}

/** A card or the other mode can choose a type that is out of sight. */
function useCentred(index: number, count: number) {
  const row = useRef<ScrollView>(null)
  const { width } = useWindowDimensions()
  useEffect(() => {
    const furthest = Math.max(0, 2 * margin + count * buttonSize - width)
    const centred = margin + (index + 0.5) * buttonSize - width / 2
    const fromStart = Math.min(Math.max(0, centred), furthest)
    row.current?.scrollTo({ x: layoutDirection.scrollX(fromStart, furthest) })
  }, [index, count, width])
  return row
}

const styles = StyleSheet.create({
  row: {
    flexGrow: 1,
    justifyContent: 'space-evenly',
    paddingHorizontal: margin,
    paddingVertical: 6,
  },
  button: {
    width: buttonSize,
    height: buttonSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: buttonSize / 2,
    borderWidth: 2,
    borderColor: 'transparent',
  },
})
