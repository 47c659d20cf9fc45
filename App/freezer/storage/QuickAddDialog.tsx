/*
 * Draws the form for a new container from the draft that useQuickAdd owns, and hands each edit
 * back through `change`. New label details replace the problem with whatever the fields report,
 * and a new time clears it. Saving passes on the unit that the amount was shown in. The dialog
 * itself remembers just the amount it started with.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AlertText } from '#/components/AlertText'
import { AppText } from '#/components/AppText'
import { BottomButtonsView } from '#/components/button'
import { Overlay, ScrollingContent } from '#/components/dialog'
import { useVolumeUnit } from '#/components/measurement'
import { ContainerFields } from '#/components/milk'
import { EntryTime } from '#/components/trackingHeader'
import { t } from '#/i18n'
import { moderateScale } from '#/shell/theme'

import { VolumeEntry } from '../VolumeEntry'

import { type useQuickAdd } from './useQuickAdd'

/** Asks for what a new container is, where it goes, how much it holds and since when. */
export function QuickAddDialog({ draft, change, cancel, save }: ReturnType<typeof useQuickAdd>) {
  const { surface } = useAppearance()
  const current = useVolumeUnit()
  // The draft has no volume setting until an amount is entered. From then on its own setting wins,
  // so that a later change of the user's unit can't give the number another meaning.
  const volume = draft.volume ?? current
  // Kept from the first render, so the entry's starting point doesn't move with every change of
  // the amount. A dialog that is mounted again starts from the amount in the draft.
  const [start] = useState(draft.amount)
  const title = t('breastfeeding_pump.save_to_virtual_freezer')
  // Without a unit there is nothing to enter or save. The return has to stay below the hooks,
  // which must run in every render.
  if (!volume) return null
  return (
    <Overlay label={title} onBack={cancel}>
      <View style={[styles.card, { backgroundColor: surface }]}>
        <ScrollingContent>
          <View style={styles.fields}>
            <AppText role="heading" font="bold_18">
              {title}
            </AppText>
            <ContainerFields
              label={draft.label}
              onChange={(label, problem) => change({ label, problem })}
            />
            <VolumeEntry
              {...volume}
              start={start}
              onChange={(amount) => change({ amount, volume })}
            />
          </View>
          <EntryTime
            timeTitle={t('calendar.Creation_date')}
            timeCalendarDate={draft.time}
            updateTimeCalendarUIPress={(date) =>
              change({ time: date.getTime(), problem: undefined })
            }
          />
        </ScrollingContent>
        {draft.problem && (
          <AlertText font="regular_14" color="danger" align="center" style={styles.problem}>
            {draft.problem}
          </AlertText>
        )}
        <BottomButtonsView
          positiveButtonTitle={t('generic.save').toUpperCase()}
          negativeButtonTitle={t('generic.cancel').toUpperCase()}
          onPositivePress={() => void save(volume.unit)}
          onNegativePress={cancel}
        />
      </View>
    </Overlay>
  )
}

/**
 * The card may shrink below the height of its content. The fields then scroll, while the problem
 * and the buttons stay outside the scrolling part.
 */
const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    flexShrink: 1,
    marginHorizontal: 8,
    paddingTop: 20,
    borderRadius: 20,
  },
  fields: { gap: 16, paddingHorizontal: moderateScale(12) },
  problem: { marginTop: 12, marginHorizontal: 16 },
})
