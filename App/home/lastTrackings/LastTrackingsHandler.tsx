/*
 * Shows the latest entries as a card on the dashboard, each with its drawing, age and one-line
 * summary. While the card is mounted, followLatestEntries writes the newest entries to the store;
 * the component reads them back from there and drops those that don't fit the baby in view. The
 * `now` passed in serves the ages, whereas a press reads the clock afresh to decide whether the
 * entry can still be changed.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStore } from 'react-redux'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { kindName, kindOf } from '#/components/entryKinds'
import { Touchable } from '#/components/Touchable'
import { useImperialUnits } from '#/components/useImperialUnits'
import { useViewer } from '#/components/useViewer'
import { t } from '#/i18n'
import { CaregiverBadge, MotherBadge } from '#/Images/badges'
import { TrackingDrawing } from '#/Images/trackings'
import { now as currentTime } from '#/platform/clock'
import { Analytics } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { diffInDaysFromNow, toDate } from '#/shell/dates'
import { useAppNavigation } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'
import { type Tracking } from '#/storage/records'

import { authorBadge, isEditable } from '#/shell/authorship'
import { entrySummary } from '#/components/entrySummary'
import { followLatestEntries } from './followLatestEntries'
import { editScreenRedirection } from '#/shell/navigation/openEntry'

/** The three newest entries about the baby in view and its mother. */
export function LastTrackingsHandler({ now }: { now: number }) {
  const entries = useLatestEntries()
  const isImperial = useImperialUnits()
  // The hook has to run before this return: it is what fills the list, so a card that is empty at
  // first can still appear.
  if (entries.length === 0) return null
  return (
    <View style={styles.card}>
      <AppText role="heading" font="bold_18" style={styles.heading}>
        {t('my_baby.last_tracked')}
      </AppText>
      <View style={styles.row}>
        {entries.map((entry) => (
          <Entry key={entry.id} entry={entry} now={now} isImperial={isImperial} />
        ))}
      </View>
    </View>
  )
}

function useLatestEntries(): Tracking[] {
  const store = useStore<RootState>()
  const babyId = useAppSelector(({ home }) => home.selected_baby.babyId) ?? ''
  // The effect returns the function that ends the following. Another baby therefore stops the old
  // one before the new one starts, and unmounting stops it for good.
  useEffect(() => followLatestEntries(store, babyId), [store, babyId])
  const latest = useAppSelector(({ home }) => home.lastThreeTrackings)
  // Those of the baby before, until this one's are read.
  return latest.filter((entry) => entry.isMother || entry.babyId === babyId)
}

interface EntryProps {
  entry: Tracking
  now: number
  isImperial: boolean
}

/**
 * Ages never come out negative: with `now` at 10:00 and an entry of 10:02, the age is measured at
 * 10:02 and is zero. An entry without a known kind gets the bottle's drawing.
 */
function Entry({ entry, now, isImperial }: EntryProps) {
  const { isDark } = useAppearance()
  const navigation = useAppNavigation()
  const viewer = useViewer()
  const badge = authorBadge(entry, viewer)
  // Also picks the caregiver's badge when there is none to show; the check on `badge` further down
  // keeps that from being drawn.
  const Badge = badge === 'mother' ? MotherBadge : CaregiverBadge
  /** It may have been made since the screen last looked at the clock. */
  const at = Math.max(now, toDate(entry.trackAt).getTime())

  const open = async () => {
    await new Analytics().logOnPress(Constants.LAST_TRACKED_PRESS)
    // `now` can be older than the press, and the right to change an entry may have run out since,
    // so the current time decides.
    editScreenRedirection(navigation, entry, isEditable(entry, viewer, currentTime()))
  }
  return (
    <Touchable onPress={() => void open()} style={styles.entry}>
      <View role="img" aria-label={kindName(entry)}>
        <TrackingDrawing kind={kindOf(entry) ?? 'bottle'} size={70} isDark={isDark} />
        {badge && (
          <View style={styles.badge}>
            <Badge size={20} />
          </View>
        )}
      </View>
      <AppText maxFontSizeMultiplier={1.5} font="regular_14" align="center" style={styles.age}>
        {diffInDaysFromNow(entry.trackAt, at)}
      </AppText>
      <AppText maxFontSizeMultiplier={1.5} font="bold_14" align="center">
        {entrySummary(entry, isImperial)}
      </AppText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: { paddingTop: 20, paddingHorizontal: 15 },
  heading: { marginBottom: 12 },
  row: { flexDirection: 'row', justifyContent: 'space-evenly' },
  entry: { flex: 1, maxWidth: 130, alignItems: 'center', paddingHorizontal: 2 },
  badge: { position: 'absolute', top: 0, start: 0 },
  age: { marginTop: 8 },
})
