/*
 * Turns the rules of an entry into the rows that set its times. It holds no times itself: each row
 * shows a value from `times`, a change runs through `setTime` or `showSide`, and the judged result
 * goes to `onChange`. The caller has to pass that result back as `times`, or the rows keep showing
 * the old values.
 */
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { Metrics } from '#/shell/theme'

import { BoxSwitch } from './BoxSwitch'
import { type EntryTimes, type RowKind, setTime, showSide } from './entryTimes'
import { WallTimeField } from './WallTimeField'

interface Props {
  times: EntryTimes
  onChange: (times: EntryTimes) => void
  /** The date of a row was pressed. Without it the rows show no dates. */
  showCalendar?: (row: RowKind) => void
}

/** The rows in which the times of an entry are set: one, or a start and an end, or both sides of them. */
export function CalendarTimers({ times, onChange, showCalendar }: Props) {
  const { showStartEndTime, dualTimer, differentDates } = times.rules
  const row = { times, onChange, showCalendar }
  const left = t('calendar.left_side')
  const right = t('calendar.right_side')

  // Without a start and an end the other two rules don't count, and no message row is needed,
  // because a single time is never judged.
  if (!showStartEndTime) return <TimeRow {...row} kind="default" title={t('calendar.time')} />
  if (!dualTimer)
    return (
      <View style={styles.rows}>
        <TimeRow {...row} kind="default" />
        <TimeRow {...row} kind="end" isLast />
      </View>
    )
  // Both sides share a day here, so one start row serves them in turn. Its kind follows
  // `times.side`, which makes a change land on the start of the side that shows. The end is common
  // to both.
  if (!differentDates)
    return (
      <View style={styles.rows}>
        <SideSwitch times={times} onChange={onChange} />
        <TimeRow {...row} kind={times.side} side={times.side === 'right' ? right : left} />
        <TimeRow {...row} kind="end" isLast />
      </View>
    )
  // Both end rows show and set the same `shown.end`, so a change in one appears in the other. Only
  // the last row is marked, or the message would stand there twice.
  return (
    <View style={styles.rows}>
      <SideTitle side={left} />
      <TimeRow {...row} kind="default" side={left} />
      <TimeRow {...row} kind="end" side={left} />
      <SideTitle side={right} />
      <TimeRow {...row} kind="right" side={right} />
      <TimeRow {...row} kind="end" side={right} isLast />
    </View>
  )
}

interface RowProps extends Props {
  kind: RowKind
  title?: string
  /** Named for whoever can't see where the row stands. */
  side?: string
  /** Below it stands why the times can't be true. */
  isLast?: boolean
}

/**
 * The clock is read when the user changes the time and not when the row is drawn, so a row left
 * open for minutes is still judged against the present.
 */
function TimeRow({ times, onChange, showCalendar, kind, title, side, isLast = false }: RowProps) {
  const ownTitle = title ?? t(kind === 'end' ? 'calendar.end_time' : 'calendar.start_time')
  return (
    <WallTimeField
      title={ownTitle}
      accessibilityTitleLabel={side && `${side}, ${ownTitle}`}
      time={times.shown[kind]}
      onChange={(time) => onChange(setTime(times, kind, time, now()))}
      showDateBar={Boolean(showCalendar)}
      showCalendar={() => showCalendar?.(kind)}
      validationMessage={isLast && times.problem ? t(times.problem) : null}
    />
  )
}

function SideTitle({ side }: { side: string }) {
  return (
    <AppText role="heading" font="bold_25" style={styles.sideTitle}>
      {side}
    </AppText>
  )
}

/** Chooses the side whose start shows. */
function SideSwitch({ times, onChange }: Pick<Props, 'times' | 'onChange'>) {
  // Position 1 is the left side, kept as `default`, and 2 is the right. Switching changes no time
  // but judges anew, so the message can come or go.
  return (
    <View style={styles.sideRow}>
      <AppText font="bold_16">{t('calendar.side')}</AppText>
      <BoxSwitch
        activeSwitch={times.side === 'right' ? 2 : 1}
        onValueChange={(position) =>
          onChange(showSide(times, position === 2 ? 'right' : 'default', now()))
        }
        text1={t('breastfeeding_pump.left')}
        text2={t('breastfeeding_pump.right')}
        accessibilityLabel={t('calendar.side')}
        width={180}
        largeWidth={240}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  rows: { gap: 12 },
  sideRow: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 8,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Metrics.moderateScale._12,
  },
  sideTitle: { paddingHorizontal: Metrics.moderateScale._12 },
})
