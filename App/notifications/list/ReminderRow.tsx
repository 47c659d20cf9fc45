/*
 * Shows one reminder of the list with its drawing, its name and the time it rings. Pressing the
 * row and deleting it are left to the caller's callbacks, so nothing is written to the store from
 * here.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { SwipeRow } from '#/components/list'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { deviceLocale } from '#/platform/locale'
import { type ReminderSchema } from '#/storage/records'

import { CategoryDrawing } from '../CategoryDrawing'
import { scheduleText } from './scheduleText'

interface Props {
  reminder: ReminderSchema
  onPress: () => void
  onDelete: () => void
}

export function ReminderRow({ reminder, onPress, onDelete }: Props) {
  const { line } = useAppearance()
  // The stored name is empty when a reminder was saved with a category but with neither a
  // description nor a type. An empty string has to fall through as well, hence || and not ??. The
  // result names the reminder both in the row and in its delete action.
  const name = reminder.reminderName || t('tracking.reminder')
  return (
    <SwipeRow
      id={reminder.id}
      action={{ title: t('generic.delete'), subject: name, onPress: onDelete }}
    >
      <Touchable onPress={onPress} style={[styles.row, { borderColor: line }]}>
        <CategoryDrawing category={reminder.category} size={48} />
        <View style={styles.texts}>
          <AppText font="bold_16">{name}</AppText>
          <AppText font="regular_14" color="secondaryText">
            {scheduleText(reminder, deviceLocale.uses24HourClock())}
          </AppText>
        </View>
      </Touchable>
    </SwipeRow>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    paddingVertical: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  texts: { flex: 1, gap: 2 },
})
