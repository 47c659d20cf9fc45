import { type ReactNode, useCallback, useState } from 'react'
import { BackHandler, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useFocusEffect } from '@react-navigation/native'

import { useAppearance } from '#/components/appearance'
import { BottomButtonsView, LoadingSpinner } from '#/components/button'
import { Dialog } from '#/components/dialog'
import { HeaderTrackings } from '#/components/trackingHeader'
import { t } from '#/i18n'
import { type Moment } from '#/shell/dates'
import { moderateScale } from '#/shell/theme'

import { returnToTab } from './returnToTab'
import { type useEntrySave } from './useEntrySave'

interface Props {
  title: string
  time: Moment
  onTimeChange: (time: Date) => void
  /** What `useEntrySave` gave the screen. */
  saving: Pick<ReturnType<typeof useEntrySave>, 'isSaving' | 'problem' | 'dismissProblem'>
  onSave: () => void
  /** Something is missing that the entry can't do without. */
  isIncomplete?: boolean
  children: ReactNode
}

const leave = () => void returnToTab()

/** What all screens have in common on which a new entry is made. */
export function EntryScreen(props: Props) {
  const { title, time, onTimeChange, saving, onSave, isIncomplete = false, children } = props
  const { surface } = useAppearance()
  const { bottom } = useSafeAreaInsets()
  const [isAhead, setAhead] = useState(false)
  useBackKey()
  return (
    <View style={[styles.screen, { marginBottom: bottom, backgroundColor: surface }]}>
      <HeaderTrackings
        title={title}
        onBackPress={leave}
        hideCalendarIcon
        timeCalendarDate={time}
        updateTimeCalendarUIPress={onTimeChange}
        updateValidation={setAhead}
        ableToOpen={saving.isSaving}
      />
      <View style={styles.body}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          automaticallyAdjustKeyboardInsets
          contentContainerStyle={styles.content}
        >
          {children}
        </ScrollView>
        {saving.isSaving && <LoadingSpinner />}
      </View>
      <BottomButtonsView
        positiveButtonTitle={t('generic.save').toUpperCase()}
        negativeButtonTitle={t('generic.cancel').toUpperCase()}
        onPositivePress={onSave}
        onNegativePress={leave}
        disable={saving.isSaving || isAhead || isIncomplete}
      />
      <Dialog
        visible={saving.problem !== undefined}
        title={t('generic.alert_title')}
        message={saving.problem}
        positive={t('generic.ok')}
        positiveOnPress={saving.dismissProblem}
      />
    </View>
  )
}

/** The phone's own way back leads to the tab as well, and not to the hub. */
function useBackKey() {
  useFocusEffect(
    useCallback(() => {
      const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
        leave()
        return true
      })
      return () => subscription.remove()
    }, []),
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  body: { flex: 1 },
  content: { gap: 24, paddingVertical: 12, paddingHorizontal: moderateScale(12) },
})
