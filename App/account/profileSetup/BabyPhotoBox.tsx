/*
 * Shows the baby's photo, or a dashed empty box, and lets a tap choose another. The picked file
 * lives in the form and not here; this component keeps just whether the source dialog is open, and
 * deletes the file that a new pick replaces.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { PhotoBox } from '#/components/babyForm'
import { Dialog } from '#/components/dialog'
import { photoSource } from '#/components/trackingPicture'
import { t } from '#/i18n'
import { files } from '#/platform/files'
import { type PickedPicture } from '#/platform/photoPicker'

import { type MotherFormProps } from './useMotherForm'

/** A file that stays behind does no harm. */
export function discardPhoto(photo: PickedPicture | undefined): void {
  // The removal isn't awaited, and the catch keeps a failure from becoming an unhandled rejection.
  if (photo) files.remove(photo.path).catch(() => undefined)
}

export function BabyPhotoBox({ form: { photo }, onChange }: MotherFormProps) {
  const { disabled } = useAppearance()
  const [isAsking, setAsking] = useState(false)
  const onPick = (picked: PickedPicture) => {
    onChange({ photo: picked })
    // Here photo is still the one of this render, so the old file goes and the new one stays. The
    // form lets go of it first.
    discardPhoto(photo)
  }
  return (
    <>
      <PhotoBox
        uri={photo?.uri}
        hint={t('profileSetup.upload')}
        onPress={() => setAsking(true)}
        style={[styles.box, !photo && styles.empty, { borderColor: disabled }]}
      />
      {isAsking && (
        <Dialog {...photoSource({ size: 500, onPick, onClose: () => setAsking(false) })} />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  box: { minHeight: 136, gap: 6, padding: 12, borderRadius: 14 },
  empty: { borderWidth: 1.5, borderStyle: 'dashed' },
})
