import { type ReactNode, type Ref, useState } from 'react'
import { type ScrollView, StyleSheet } from 'react-native'

import { BottomButtonsView } from '#/components/button'
import { Screen } from '#/components/screen'
import { HeaderTrackings } from '#/components/trackingHeader'
import { t } from '#/i18n'
import { type Moment } from '#/shell/dates'
import { moderateScale } from '#/shell/theme'

import { EntryDialogs, type Saving } from './EntryDialogs'
import { returnToTab } from './returnToTab'

interface Props {
  /** The screen view that analytics is told of. */
  name: string
  title: string
  time: Moment
  onTimeChange?: (time: Date) => void
  /** What `useEntrySave` gave the screen. */
  saving: Saving
  /** Missing if something else times and saves the entry: its time is only shown, without buttons. */
  onSave?: () => void
  /** Something is missing that the entry can't do without. */
  isIncomplete?: boolean
  /** Without it, Cancel leaves as the way back does. */
  onCancel?: () => void
  /** The entry's time is a start time. */
  textStartTime?: boolean
  /** How the baby's last entry of this kind ended. */
  lastTrackingData?: string
  /** The way back, if it does more than lead to the tab. */
  onLeave?: () => void
  scrollRef?: Ref<ScrollView>
  /** The content is a list to choose from: it scrolls by itself, and there is nothing to save. */
  isList?: boolean
  children: ReactNode
}

/** Every way back leads to the tab, and not to the hub. */
const backToTab = () => void returnToTab()

/** What all screens have in common on which a new entry is made. */
export function EntryScreen({ scrollRef, ...props }: Props) {
  const { title, time, onTimeChange, saving, onSave, isIncomplete = false, children } = props
  const { onLeave: leave = backToTab } = props
  const [isAhead, setAhead] = useState(false)
  return (
    <Screen
      name={props.name}
      onBack={leave}
      isBusy={saving.isSaving}
      scrollRef={scrollRef}
      scrolls={!props.isList}
      contentStyle={!props.isList && styles.content}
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
          baby={saving.baby}
          ableToOpen={saving.isSaving}
          isTimeLocked={!onSave}
        />
      }
      footer={
        !props.isList &&
        onSave && (
          <BottomButtonsView
            positiveButtonTitle={t('generic.save').toUpperCase()}
            negativeButtonTitle={t('generic.cancel').toUpperCase()}
            onPositivePress={onSave}
            onNegativePress={props.onCancel ?? leave}
            disable={saving.isSaving || isAhead || isIncomplete}
          />
        )
      }
    >
      {children}
      <EntryDialogs saving={saving} />
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { gap: 24, paddingVertical: 12, paddingHorizontal: moderateScale(12) },
})
