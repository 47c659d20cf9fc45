import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { ConfirmDialog, ErrorDialog } from '#/components/dialog'
import { CommonHeader } from '#/components/headers'
import { SectionedList } from '#/components/list'
import { Screen, StateView } from '#/components/screen'
import { t } from '#/i18n'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'

import { AddItemDialog } from './AddItemDialog'
import { ChecklistHead } from './ChecklistHead'
import { ChecklistRow } from './ChecklistRow'
import { useChecklist } from './useChecklist'

/** One checklist: its items are ticked, hidden and added to here. */
export function ChecklistDetailScreen() {
  const navigation = useAppNavigation()
  const { item: category } = useAppRoute<'ChecklistDetailScreen'>().params
  const { accentText } = useAppearance()
  const checklist = useChecklist(category)
  const { progress } = checklist
  const [dialog, setDialog] = useState<'add' | 'clear'>()
  const closeDialog = () => setDialog(undefined)

  return (
    <Screen
      name="checklist_details_screen"
      scrolls={false}
      header={
        <CommonHeader
          title={t('checklist.checklist_title')}
          backPress={() => navigation.goBack()}
          headerRight={progress?.hasTicks ? t('checklist.clear_all').toUpperCase() : undefined}
          headerRightPress={() => setDialog('clear')}
          rightTextColor={accentText}
        />
      }
    >
      {checklist.isUnreadable && <StateView state="failed" onRetry={checklist.readAgain} />}
      {progress && (
        <SectionedList
          label={category.title}
          sections={progress.sections}
          keyOf={({ uuid }) => uuid}
          ListHeaderComponent={
            <ChecklistHead
              title={category.title}
              itemsLeft={progress.itemsLeft}
              onAdd={() => setDialog('add')}
            />
          }
          renderTitle={({ title }) => (
            <AppText role="heading" font="bold_16" style={styles.section}>
              {title}
            </AppText>
          )}
          renderItem={(item) => (
            <ChecklistRow item={item} onToggle={checklist.toggle} onHide={checklist.hide} />
          )}
          contentContainerStyle={styles.list}
        />
      )}
      {dialog === 'add' && <AddItemDialog onAdd={checklist.add} onClose={closeDialog} />}
      {dialog === 'clear' && (
        <ConfirmDialog
          title={t('checklist.clear_checklist')}
          message={t('checklist.clear_checklist_message')}
          positive={t('generic.yes')}
          negative={t('generic.cancel')}
          onConfirm={checklist.clear}
          onClose={closeDialog}
        />
      )}
      {checklist.hasWriteFailed && <ErrorDialog onClose={checklist.dismissFailure} />}
    </Screen>
  )
}

const styles = StyleSheet.create({
  list: { paddingBottom: 32 },
  section: { paddingTop: 24, paddingBottom: 4, paddingHorizontal: 16 },
})
