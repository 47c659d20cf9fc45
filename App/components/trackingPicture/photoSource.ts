import { type DialogProps } from '#/components/dialog'
import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { photoPicker, type PickedPicture } from '#/platform/photoPicker'

import { askerInFront } from './interruptedPhoto'
import { checkPermission, requestPermission, showPermissionDeniedAlert } from './mediaPermissions'

export type PhotoSource = 'camera' | 'library'

interface Props {
  /** The picture's largest width and height. */
  size: number
  onPick: (picture: PickedPicture, source: PhotoSource) => void
  /** The dialog has done its work, with a picture or without. */
  onClose: () => void
}

/** The dialog that asks where a photo is to come from: `<Dialog visible {...photoSource({ ... })} />`. */
export function photoSource({ size, onPick, onClose }: Props): DialogProps {
  const options = { maxWidth: size, maxHeight: size, quality: 1 }

  const pick = async (source: PhotoSource) => {
    const picking =
      source === 'camera'
        ? photoPicker.takePhoto(options, askerInFront())
        : photoPicker.choosePhoto(options)
    const picture = await picking.catch((error: unknown) => {
      console.warn('No photo could be taken', error)
      ToastMessage(t('generic.photo_unreadable'))
    })
    onClose()
    if (picture) onPick(picture, source)
  }

  /** After a refusal the dialog stays open: the user can still choose from the library. */
  const openCamera = async () => {
    if (!(await checkPermission('camera')) && (await requestPermission('camera'))) {
      const title = t('generic.camera_permission_title')
      showPermissionDeniedAlert(title, t('generic.camera_permission'))
    } else {
      await pick('camera')
    }
  }

  return {
    title: t('baby_information.select_photo'),
    positive: t('baby_information.take_photo'),
    positiveOnPress: () => void openCamera(),
    negative: t('baby_information.choose_from_library'),
    negativeOnPress: () => void pick('library'),
    neutral: t('baby_information.cancel'),
    neutralPress: onClose,
  }
}
