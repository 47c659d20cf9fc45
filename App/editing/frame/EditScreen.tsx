import { type ReactNode, type Ref, useState } from 'react'
import { type ScrollView, StyleSheet } from 'react-native'

import { BottomButtonsView } from '#/components/button'
import { ErrorDialog } from '#/components/dialog'
import { DeleteEntryQuestion, NoteField } from '#/components/entry'
import { isCramped } from '#/components/fontScale'
import { Screen } from '#/components/screen'
import { HeaderTrackings } from '#/components/trackingHeader'
import { TrackingPicture } from '#/components/trackingPicture'
import { useViewer } from '#/components/useViewer'
import { t } from '#/i18n'
import { moderateScale } from '#/shell/theme'

import { type Edit } from './useEdit'

interface Props {
  edit: Edit
  /** The screen view that analytics is told of. */
  name: string
  title: string
  onSave: () => void
  /** The entry's time is a start time. */
  textStartTime?: boolean
  /** Something is missing that the entry can't do without. */
  isIncomplete?: boolean
  /** The picture can be changed, but not removed. */
  isPictureRequired?: boolean
  hidesDelete?: boolean
  hidesNote?: boolean
  /** Called before the user is asked whether to delete. */
  onDeletePress?: () => void
  scrollRef?: Ref<ScrollView>
  /** The fields of the entry's kind. Note and picture follow them. */
  children?: ReactNode
}

/** What all screens have in common on which an entry is changed, deleted or only read. */
export function EditScreen({ edit, scrollRef, ...props }: Props) {
  const { item, isEditable, isLoading, isLocked } = edit
  const { memberId } = useViewer()
  const [isAhead, setAhead] = useState(false)
  const [isAsking, setAsking] = useState(false)

  function askToDelete() {
    if (isLoading) return
    props.onDeletePress?.()
    setAsking(true)
  }

  // A contraction has no baby and no picture, and its time is fixed.
  const header = item.isMother ? (
    <HeaderTrackings title={props.title} onBackPress={edit.leave} hideCalendarNBaby />
  ) : (
    <HeaderTrackings
      title={props.title}
      onBackPress={edit.leave}
      isEditable
      hideCalendarIcon
      textStartTime={props.textStartTime}
      timeCalendarDate={edit.time}
      updateTimeCalendarUIPress={edit.setTime}
      updateValidation={setAhead}
      baby={edit.baby}
      ableToOpen={isLocked}
    />
  )

  const bar = (
    <BottomButtonsView
      positiveButtonTitle={t('generic.save').toUpperCase()}
      negativeButtonTitle={t('generic.delete').toUpperCase()}
      onPositivePress={props.onSave}
      onNegativePress={askToDelete}
      disable={isLoading || isAhead || props.isIncomplete}
      hideView={props.hidesDelete}
      showText={!isEditable}
      isOwnTracking={item.memberId === memberId}
    />
  )
  // In a large font, the reason why nothing can be changed would leave no room for the entry.
  const isBarInContent = !isEditable && isCramped()

  return (
    <Screen
      name={props.name}
      isBusy={isLoading}
      scrollRef={scrollRef}
      // Without a field to go to, a keyboard could not scroll the page.
      scrollProps={isEditable ? undefined : { tabIndex: 0 }}
      contentStyle={styles.content}
      header={header}
      footer={!isBarInContent && bar}
    >
      {props.children}
      {!props.hidesNote && (
        <NoteField note={edit.note} onChange={edit.setNote} isLocked={isLocked} maxHeight={100} />
      )}
      {!item.isMother && (
        <TrackingPicture
          key={item.picture}
          picture={edit.picture.id}
          file={edit.picture.file}
          onPicChange={edit.selectedTrackingPic}
          isEditable={!isLocked}
          hideDelete={props.isPictureRequired}
        />
      )}
      {isBarInContent && bar}
      {isAsking && (
        <DeleteEntryQuestion
          onConfirm={() => void edit.remove()}
          onClose={() => setAsking(false)}
        />
      )}
      {edit.problem !== undefined && (
        <ErrorDialog message={edit.problem} onClose={edit.dismissProblem} />
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { gap: 24, paddingVertical: 12, paddingHorizontal: moderateScale(12) },
})
