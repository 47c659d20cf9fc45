/*
 * Draws one aggregate as a card with a drawing, a title, a time and its figures. The wording comes
 * from cardTexts and timeSlot; this component arranges it and joins the same texts into one label
 * for screen readers. The content is built once and then wrapped either in a pressable or in a
 * plain group, depending on the type. The font scale decides whether the figures stand beside the
 * drawing or below it.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { kindOf } from '#/components/entryKinds'
import { isCramped } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { TrackingDrawing } from '#/Images/trackings'

import { type StatsAggregate } from '../sums/aggregate'
import { cardTypes } from '../sums/cards'
import { typeOf } from '../sums/period'
import { type StatsType } from '../typeRow/statsHeaderConfig'
import { cardTexts, type Figure, timeSlot } from './cardTexts'

interface Props {
  item: StatsAggregate
  isTodaySelected: boolean
  isImperial: boolean
  now: number
  /** The card of the contractions takes no press. */
  onItemPress: (type: StatsType) => void
}

/** The figures of one type for a day or for seven. */
export function SummaryCard({ item, isTodaySelected, isImperial, now, onItemPress }: Props) {
  const { inset, isDark } = useAppearance()
  const kind = kindOf(item)
  const texts = cardTexts(item, isImperial)
  // An entry kind without texts gives no card at all. The hook above has to stay before this
  // return, since hooks must run in the same order on every render.
  if (!kind || !texts) return null

  const { title, figures } = texts
  const time = timeSlot(item.trackAt, isTodaySelected, now)
  // Trimming and filtering keep gaps out of the spoken label: a figure with an empty value leaves
  // just its name, and an empty time leaves no trailing comma.
  const label = [title, ...figures.map(({ label, value }) => `${label} ${value}`), time]
    .map((part) => part.trim())
    .filter(Boolean)
    .join(', ')
  // With a large font the figures need the card's whole width.
  const isStacked = isCramped()
  const content = (
    <>
      <View style={styles.top}>
        <TrackingDrawing kind={kind} size={isStacked ? 48 : 70} isDark={isDark} />
        <View style={styles.texts}>
          <View style={styles.header}>
            <AppText font="bold_15" style={styles.text}>
              {title}
            </AppText>
            <AppText font="regular_12" color="secondaryText" style={styles.text}>
              {time}
            </AppText>
          </View>
          {!isStacked && <Figures figures={figures} />}
        </View>
      </View>
      {isStacked && <Figures figures={figures} />}
    </>
  )
  const style = [styles.card, { backgroundColor: inset }]
  // The search returns the element of cardTypes itself, which narrows the type to one that
  // onItemPress accepts; a type not listed there yields undefined.
  const type = cardTypes.find((cardType) => cardType === typeOf(item))
  // Without a press the card is still one accessible element, so its label is read as a whole and
  // not text by text.
  if (!type)
    return (
      <View accessible role="group" aria-label={label} style={style}>
        {content}
      </View>
    )
  return (
    <Touchable aria-label={label} onPress={() => onItemPress(type)} style={style}>
      {content}
    </Touchable>
  )
}

function Figures({ figures }: { figures: Figure[] }) {
  // Cramped cards hold two figures a row: 2 × 48% leaves 4% for the gap of 10, which suffices from
  // a width of 250. Otherwise up to four figures get a common minimum width, and five, as for
  // bottles, take the width of their texts.
  const width = isCramped() ? styles.half : figures.length <= 4 && styles.quarter
  return (
    <View style={styles.figures}>
      {figures.map(({ label, value }, place) => (
        <View key={place} style={[styles.figure, width]}>
          <AppText font="regular_12" color="secondaryText">
            {label}
          </AppText>
          <AppText font="bold_16">{value}</AppText>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: 8, marginHorizontal: 10, marginBottom: 8, padding: 10, borderRadius: 16 },
  top: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1, gap: 6 },
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 8,
  },
  text: { flexShrink: 1 },
  figures: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, rowGap: 6 },
  figure: { flexGrow: 1, maxWidth: '100%' },
  quarter: { minWidth: '18%' },
  half: { minWidth: '48%' },
})
