import { useState } from 'react'

import { useAppearance } from '#/components/appearance'
import { addressOfPhoto } from '#/components/babyChoice'
import { Dialog } from '#/components/dialog'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { useStoredBabies } from '#/home'
import { t } from '#/i18n'
import { BabyPicture } from '#/Images/babyPicture'
import { useAppRoute } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'
import { type AddBaby } from '#/storage/records'

import { Actions, DeleteButton } from '../form'
import { DeleteQuestion } from '../DeleteQuestion'
import { PhotoBanner } from '../PhotoBanner'
import { type PhotoDialog, PhotoDialogs } from '../PhotoDialogs'

import { BabyFields } from './BabyFields'
import { isDeleteBabyOption } from './babyRules'
import { useMeasuresImperial } from './MeasureField'
import { useBabyEditor } from './useBabyEditor'

/** The profile of one baby. The header's arrow saves it. */
export function BabyInfoScreen() {
  const baby = useAppRoute<'BabyInfoScreen'>().params.selectedBabyData
  // The prompt about a birth can open it for another baby while it shows.
  return <BabyEditor key={baby.babyId} baby={baby} />
}

function BabyEditor({ baby: opened }: { baby: AddBaby }) {
  const { isDark } = useAppearance()
  const isImperial = useMeasuresImperial()
  const babies = useStoredBabies() ?? []
  // Another phone may have changed the baby since the list was drawn, or while this page is open.
  const baby = babies.find(({ babyId }) => babyId === opened.babyId) ?? opened
  const editor = useBabyEditor(baby, isImperial ?? false)
  const role = useAppSelector(({ user }) => user.userRole)
  const me = useAppSelector(({ user }) => user.userProfile?.mother?.memberId)
  const [dialog, setDialog] = useState<PhotoDialog>()
  const [isAsking, setAsking] = useState(false)
  const [unreadable, setUnreadable] = useState<string>()

  const photo = addressOfPhoto(baby.imagePath)
  const ownBabies = babies.filter(({ memberId }) => memberId === me).length

  return (
    <Screen
      name="baby_info_screen"
      header={
        <HeaderTitle title={t('accessibility_labels.baby_data')} onBackPress={editor.leave} />
      }
      isBusy={editor.isBusy}
    >
      <PhotoBanner
        uri={photo}
        standIn={<BabyPicture isDark={isDark} />}
        onShow={setDialog}
        onLoadError={() => setUnreadable(photo)}
      />
      {isImperial !== undefined && (
        <BabyFields
          form={editor.form}
          isImperial={isImperial}
          isLocked={!editor.isOwn || editor.isBusy}
          onChange={editor.change}
        />
      )}
      {isDeleteBabyOption(role, editor.isOwn, ownBabies) && (
        <Actions>
          <DeleteButton
            title={t('baby_information.delete_baby').toUpperCase()}
            onPress={() => setAsking(true)}
          />
        </Actions>
      )}
      <PhotoDialogs
        shown={dialog}
        onShow={setDialog}
        onPick={editor.takePhoto}
        onDelete={editor.deletePhoto}
        isRemoved={editor.isPhotoRemoved || (photo !== undefined && photo === unreadable)}
      />
      <DeleteQuestion
        visible={isAsking}
        onDelete={editor.deleteBaby}
        onClose={() => setAsking(false)}
      />
      <Dialog
        visible={editor.isDeleted}
        title={t('baby_information.delete_baby_success_title')}
        positive={t('baby_information.ok_btn')}
        positiveOnPress={editor.leaveDeleted}
      />
    </Screen>
  )
}
