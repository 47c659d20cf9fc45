import { type ReactNode, useState } from 'react'
import { StyleSheet } from 'react-native'

import { BottomButtonsView } from '#/components/button'
import { Dialog } from '#/components/dialog'
import { Screen } from '#/components/screen'
import { HeaderTrackings } from '#/components/trackingHeader'
import { t } from '#/i18n'
import { type Moment } from '#/shell/dates'
import { moderateScale } from '#/shell/theme'

import { returnToTab } from './returnToTab'
import { type useEntrySave } from './useEntrySave'

interface Props {
  /** The screen view that analytics is told of. */
  name: string
  title: string
  time: Moment
  onTimeChange: (time: Date) => void
  /** What `useEntrySave` gave the screen. */
  saving: Pick<ReturnType<typeof useEntrySave>, 'isSaving' | 'problem' | 'dismissProblem'>
  onSave: () => void
  /** Something is missing that the entry can't do without. */
  isIncomplete?: boolean
  /** Without it, Cancel leaves as the way back does. */
  onCancel?: () => void
  /** The time is that at which something began. */
  textStartTime?: boolean
  /** How the baby's last entry of this kind ended. */
  lastTrackingData?: string
  children: ReactNode
}

/** Every way back leads to the tab, and not to the hub. */
const leave = () => void returnToTab()

/** What all screens have in common on which a new entry is made. */
export function EntryScreen(props: Props) {
  const { title, time, onTimeChange, saving, onSave, isIncomplete = false, children } = props
  const [isAhead, setAhead] = useState(false)
  return (
    <Screen
      name={props.name}
      onBack={leave}
      isBusy={saving.isSaving}
      contentStyle={styles.content}
      header={
        <HeaderTrackings
          title={title}
          onBackPress={leave}
          hideCalendarIcon
          textStartTime={props.textStartTime}
          lastTrackingData={props.lastTrackingData}
          timeCalendarDate={time}
          updateTimeCalendarUIPress={onTimeChange}
          updateValidation={setAhead}
          ableToOpen={saving.isSaving}
        />
      }
      footer={
        <BottomButtonsView
          positiveButtonTitle={t('generic.save').toUpperCase()}
          negativeButtonTitle={t('generic.cancel').toUpperCase()}
          onPositivePress={onSave}
          onNegativePress={props.onCancel ?? leave}
          disable={saving.isSaving || isAhead || isIncomplete}
        />
      }
    >
      {children}
      <Dialog
        visible={saving.problem !== undefined}
        title={t('generic.alert_title')}
        message={saving.problem}
        positive={t('generic.ok')}
        positiveOnPress={saving.dismissProblem}
      />
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { gap: 24, paddingVertical: 12, paddingHorizontal: moderateScale(12) },
})
