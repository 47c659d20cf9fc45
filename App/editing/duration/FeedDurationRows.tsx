/*
 * Lays out the total of a feed and its two sides as three duration pickers. A pick goes through
 * afterPick, which works out the durations that follow from it and whether they are too long; the
 * parent gets the result and passes the new durations back in. Only the warning about the length
 * is kept here.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Dialog } from '#/components/dialog'
import { breastsInRow } from '#/components/entryFields/EndingSideChoice'
import { FormSection } from '#/components/entryFields/FormSection'
import { t } from '#/i18n'

import { afterPick, type FeedDurations, pickerEnds } from './durationRules'
import { EditDuration } from './EditDuration'

interface Props {
  durations: FeedDurations
  /** Called with those that the user has picked, or that follow from the picked total. */
  onChange: (picked: Partial<FeedDurations>) => void
  isLocked: boolean
}

/** The total of a feed above its two sides. Changing one changes the others. */
export function FeedDurationRows({ durations, onChange, isLocked }: Props) {
  const [isTooLong, setTooLong] = useState(false)

  // Also given to map directly, so each row sets its own key.
  const rowOf = (row: keyof FeedDurations) => (
    <EditDuration
      key={row}
      seconds={durations[row]}
      caption={t(`breastfeeding_pump.${row}`)}
      pickerTitle={t(`breastfeeding_pump.${row}_duration`)}
      pickerEnd={row === 'total' ? pickerEnds.feed : pickerEnds.side}
      isSmall={row !== 'total'}
      isLocked={isLocked}
      onChange={(seconds) => {
        // Starts from the durations now shown. The warning is set on each pick, so one that fits
        // clears it.
        const after = afterPick(durations, row, seconds)
        setTooLong(after.isTooLong)
        // A picked total passes on all the durations, since the sides follow from it. A picked
        // side passes on just itself, as {left: …}, so that the other side isn't counted as
        // picked.
        onChange(row === 'total' ? after.durations : { [row]: after.durations[row] })
      }}
    />
  )

  return (
    <FormSection title={t('breastfeeding_pump.duration')}>
      {rowOf('total')}
      <View style={styles.sides}>{breastsInRow.map(rowOf)}</View>
      <Dialog
        visible={isTooLong}
        title={t('breastfeeding_pump.duration')}
        message={t('stats_breastfeeding.error_sleep_duration_total_min')}
        positive={t('login.ok')}
        positiveOnPress={() => setTooLong(false)}
      />
    </FormSection>
  )
}

const styles = StyleSheet.create({ sides: { flexDirection: 'row', gap: 10 } })
