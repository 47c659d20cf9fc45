import { useState } from 'react'
import { Dimensions, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { type EntryBaby, useBabyRecord } from '#/components/babyChoice'
import { FittedText } from '#/components/fittedText'
import { IconButton } from '#/components/IconButton'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { Colors, Fonts } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'

import { BabyButton, type BabyButtonProps } from './BabyButton'
import { CalendarButton, type CalendarButtonProps } from './CalendarButton'
import { EntryTime, type EntryTimeProps } from './EntryTime'

interface Props extends BabyButtonProps, CalendarButtonProps, EntryTimeProps {
  title: string
  onBackPress: () => void
  /** The entry exists already: the way back is an arrow, and not the sign that puts a new one away. */
  isEditable?: boolean
  /** A row for the entry's time, in place of the calendar. */
  hideCalendarIcon?: boolean
  /** The way back and the title alone. */
  hideCalendarNBaby?: boolean
  /** How the baby's last entry of this kind ended. */
  lastTrackingData?: string
}

/** The head of every screen where an entry is made or changed: whose it is, and of what time. */
export function HeaderTrackings(props: Props) {
  const { title, onBackPress, isEditable = false, lastTrackingData } = props
  const { hideCalendarIcon: hasTimeRow = false, hideCalendarNBaby: isReduced = false } = props
  return (
    <View>
      <View style={[styles.row, !isReduced && !hasTimeRow && styles.besideCalendar]}>
        <IconButton
          name={isEditable ? 'back' : 'down'}
          label={t(
            isEditable ? 'accessibility_labels.back_label' : 'accessibility_labels.down_label',
          )}
          onPress={onBackPress}
          style={styles.back}
        />
        <FittedText role="heading" numberOfLines={1} style={styles.title}>
          {title}
        </FittedText>
        {!isReduced && (
          <View style={styles.right}>
            {!hasTimeRow && <CalendarButton {...props} />}
            <BabyButton {...props} />
          </View>
        )}
      </View>
      {props.baby && <NameIfOther babyId={props.baby.babyId} />}
      {lastTrackingData && <LastTracking text={lastTrackingData} />}
      {hasTimeRow && <EntryTime {...props} />}
    </View>
  )
}

/**
 * Without a photo, all babies look alike. So one that is not the app's selected baby is named, and one
 * that was picked here.
 */
function NameIfOther({ babyId }: Pick<EntryBaby, 'babyId'>) {
  const selected = useAppSelector(({ home }) => home.selected_baby.babyId)
  const [first] = useState(babyId)
  const [wasPicked, setPicked] = useState(false)
  if (!wasPicked && babyId !== first) setPicked(true)
  return (wasPicked || babyId !== selected) && <BabyName babyId={babyId} />
}

function BabyName({ babyId }: Pick<EntryBaby, 'babyId'>) {
  return (
    <AppText font="bold_16" color="secondaryText" align="center">
      {useBabyRecord(babyId)?.name}
    </AppText>
  )
}

function LastTracking({ text }: { text: string }) {
  const { pick, text: color } = useAppearance()
  return (
    <View style={[styles.last, { borderColor: pick(Colors.rgb_cecece, Colors.white) }]}>
      <Icon name="info" size={22} color={color} />
      <AppText numberOfLines={2} style={styles.lastText}>
        {t('breastfeeding_pump.last_tracking') + text}
      </AppText>
    </View>
  )
}

const isNarrow = Dimensions.get('window').width < 350

const styles = StyleSheet.create({
  row: { height: 48, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 60 },
  besideCalendar: { paddingHorizontal: 102 },
  back: { position: 'absolute', start: 8 },
  title: isNarrow ? Fonts.style.bold_14 : Fonts.style.bold_17,
  right: { position: 'absolute', end: 2, flexDirection: 'row' },
  last: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    gap: 8,
    maxWidth: '90%',
    marginVertical: 8,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 10,
  },
  lastText: { flexShrink: 1 },
})
