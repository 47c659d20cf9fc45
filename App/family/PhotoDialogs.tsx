import { Dialog, type DialogProps } from '#/components/dialog'
import { photoSource, type PhotoSource, useInterruptedPhoto } from '#/components/trackingPicture'
import { t } from '#/i18n'
import { type PickedPicture } from '#/platform/photoPicker'

/** Change or delete? Camera or library? Or the notice that neither is possible offline. */
export type PhotoDialog = 'edit' | 'source' | 'offline'

interface Props {
  shown: PhotoDialog | undefined
  onShow: (dialog: PhotoDialog | undefined) => void
  onPick: (photo: PickedPicture, source: PhotoSource) => void
  onDelete?: () => void
  /** The picture is gone, so the first button offers to add one. */
  isRemoved?: boolean
}

/** The dialogs about the photo of a baby or a caregiver. */
export function PhotoDialogs({ shown, onShow, onPick, onDelete, isRemoved }: Props) {
  useInterruptedPhoto((photo) => onPick(photo, 'camera'))
  if (!shown) return null
  const close = () => onShow(undefined)
  const dialogs: Record<PhotoDialog, DialogProps> = {
    source: photoSource({ size: 500, onPick, onClose: close }),
    edit: {
      title: t('baby_information.edit_image'),
      positive: t(isRemoved ? 'baby_information.add_image' : 'baby_information.change_image'),
      positiveOnPress: () => onShow('source'),
      negative: t('baby_information.delete_image'),
      negativeOnPress: () => {
        close()
        onDelete?.()
      },
      neutral: t('login.cancel'),
      neutralPress: close,
    },
    offline: {
      title: t('baby_information.image_edit_offline_button'),
      positive: t('login.cancel'),
      positiveOnPress: close,
    },
  }
  return <Dialog {...dialogs[shown]} />
}
