/*
 * Draws one container as a card: a drawing, its name and age, where it is stored and how much it
 * holds. The optional props decide the card's role, from a plain view to a button or a radio, and
 * which extras `Content` adds. Expiry is worked out from `now`, which the caller passes in, and it
 * turns name and age to the danger colour and adds a line of warning. Where the font scale leaves
 * little room, the drawing shrinks and paired texts stand below each other.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { inUnit } from '#/components/entryAmounts'
import { isCramped } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { useDateText } from '#/components/useDateText'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { ContainerDrawing, ReadyMark } from '#/Images/milk'
import { ContainerType, isExpired, Location } from '#/services/milk'
import { getMilkAge } from '#/shell/dates'
import { moderateScale } from '#/shell/theme'
import { type VirtualFreezerSchema } from '#/storage/records'

import { amountIn } from './listRules'

interface Props {
  item: VirtualFreezerSchema
  /** The user's unit. */
  unit: string
  /**
   * The time that age and expiry are measured against; the card has no clock, so it grows older
   * only when the caller passes a later value.
   */
  now: number
  /** Without it the card is only looked at. */
  onPress?: () => void
  /** Given in a list of which one container is chosen. */
  isSelected?: boolean
  /** A bottle in the fridge gets no mark where everything is there to be fed. */
  isBottleTracking?: boolean
  /** Adds the dates of creation and expiry. */
  isEditVirtualInventory?: boolean
}

/**
 * A type other than bottle is named a bag. With number '7' the text is the translated word
 * followed by 7.
 */
export const containerName = ({ containerType, number }: VirtualFreezerSchema) =>
  `${t(`breastfeeding_pump.${containerType === ContainerType.bottle ? 'bottle' : 'bag'}`)} ${number}`

/**
 * Only the fridge is told apart; another location reads as the freezer, in line with `isFrozen` in
 * `Content`.
 */
const locationName = (location: number) =>
  t(`breastfeeding_pump.${location === Location.fridge ? 'fridge' : 'freezer'}`)

/** The card of one container. */
export function MilkInventoryItem(props: Props) {
  const { onPress, isSelected } = props
  const { line } = useAppearance()
  const style = [styles.card, { borderColor: line }]
  // `accessible` groups the texts, so that a screen reader reads the card as one element.
  if (!onPress) {
    return (
      <View accessible style={style}>
        <Content {...props} />
      </View>
    )
  }
  // The test is for undefined and not for falsehood: `false` means a container in a choice that
  // isn't the chosen one, and it must still be a radio.
  const role = isSelected === undefined ? 'button' : 'radio'
  return (
    <Touchable role={role} aria-checked={isSelected} onPress={onPress} style={style}>
      <Content {...props} />
    </Touchable>
  )
}

function Content({ item, unit, now, isSelected, isBottleTracking, isEditVirtualInventory }: Props) {
  const expired = isExpired(item, now)
  const isBottle = item.containerType === ContainerType.bottle
  const isFrozen = item.location !== Location.fridge
  // Marks a bottle that can be fed as it is. A bag in the fridge, a bottle in the freezer and an
  // expired bottle all go without, and so does the card above a form.
  const isReady = isBottle && !isFrozen && !expired && !isBottleTracking && !isEditVirtualInventory
  return (
    <>
      {isSelected !== undefined && <SelectionMark isSelected={isSelected} />}
      <ContainerDrawing
        {...{ isBottle, isFrozen }}
        isExpired={expired}
        size={isCramped() ? 40 : 70}
      />
      <View style={styles.texts}>
        <View style={styles.line}>
          <View style={styles.title}>
            <AppText font="bold_16" color={expired ? 'danger' : 'text'} style={styles.shrinking}>
              {containerName(item)}
            </AppText>
            {isReady && <ReadyMark size={15} />}
          </View>
          <AppText
            font="regular_14"
            color={expired ? 'danger' : 'secondaryText'}
            style={styles.age}
          >
            {getMilkAge(now, item.trackAt)}
          </AppText>
        </View>
        {expired && (
          <AppText font="bold_12" color="danger">
            {t('virtual_freezer.notification_title2')}
          </AppText>
        )}
        <View style={styles.line}>
          <Fact
            name={t('virtual_freezer.saved_in')}
            value={`${locationName(item.location)}, ${t('virtual_freezer.tray')} ${item.tray}`}
          />
          <Fact
            name={t('virtual_freezer.net_volume')}
            value={inUnit(amountIn(unit, item), unit)}
            isLast
          />
        </View>
        {isEditVirtualInventory && <Dates {...item} />}
      </View>
    </>
  )
}

/**
 * A component of its own, so that the hooks for the two dates run only on cards that show them.
 */
function Dates({ trackAt, expireAt }: VirtualFreezerSchema) {
  const created = useDateText(trackAt)
  const expires = useDateText(expireAt)
  return (
    <View style={styles.line}>
      <Fact name={t('virtual_freezer.created_on')} value={created} />
      <Fact name={t('virtual_freezer.expire_at')} value={expires} isLast />
    </View>
  )
}

/**
 * A small caption above its value. A fact that isn't last may shrink, so a long location and tray
 * wrap and leave the volume beside them its room.
 */
function Fact({ name, value, isLast }: { name: string; value?: string; isLast?: boolean }) {
  // The last fact sits at the right edge of a row. In the cramped layout the facts are stacked,
  // and both start at the left.
  const align = isLast && !isCramped() ? 'end' : 'start'
  return (
    <View style={!isLast && styles.shrinking}>
      <AppText font="regular_12" color="secondaryText" align={align}>
        {name}
      </AppText>
      <AppText font="bold_14" align={align}>
        {value}
      </AppText>
    </View>
  )
}

/**
 * Purely visual: the state is announced through `aria-checked` on the card around it.
 */
function SelectionMark({ isSelected }: { isSelected: boolean }) {
  const { accent, onAccent, secondaryText } = useAppearance()
  // Unselected, the mark is an outline without a fill.
  const colors = isSelected
    ? { borderColor: accent, backgroundColor: accent }
    : { borderColor: secondaryText }
  return (
    <View style={[styles.mark, colors]}>
      {isSelected && <Icon name="check" size={14} color={onAccent} />}
    </View>
  )
}

/**
 * `line` is settled once, when the module loads: a column if cramped, otherwise a row with its two
 * parts pushed to the edges. The mark is a circle because its radius of 10 is half its side of 20.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: moderateScale(12),
    paddingVertical: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  texts: { flex: 1, gap: 6 },
  line: isCramped()
    ? { gap: 4 }
    : { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6, flexShrink: 1 },
  age: { flexShrink: 0 },
  shrinking: { flexShrink: 1 },
  mark: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 10,
  },
})
