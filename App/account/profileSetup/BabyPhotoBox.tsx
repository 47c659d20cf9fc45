import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { Image } from 'expo-image'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Dialog } from '#/components/dialog'
import { Touchable } from '#/components/Touchable'
import { photoSource } from '#/components/trackingPicture'
import { t } from '#/i18n'
import { BabyAvatar } from '#/Images/babyPicture'
import { files } from '#/platform/files'
import { type PickedPicture } from '#/platform/photoPicker'

import { type MotherFormProps } from './useMotherForm'

/** A file that stays behind does no harm. */
export function discardPhoto(photo: PickedPicture | undefined): void {
  if (photo) files.remove(photo.path).catch(() => undefined)
}

export function BabyPhotoBox({ form: { photo }, onChange }: MotherFormProps) {
  const { disabled } = useAppearance()
  const [isAsking, setAsking] = useState(false)
  const onPick = (picked: PickedPicture) => {
    onChange({ photo: picked })
    discardPhoto(photo)
  }
  return (
    <>
      <Touchable
        aria-label={t('profileSetup.upload')}
        onPress={() => setAsking(true)}
        style={[styles.box, !photo && styles.empty, { borderColor: disabled }]}
      >
        {photo ? (
          <Image
            accessibilityLabel=""
            source={photo.uri}
            contentFit="cover"
            style={StyleSheet.absoluteFill}
          />
        ) : (
          <>
            <BabyAvatar size={56} />
            <AppText color="secondaryText" align="center">
              {t('profileSetup.upload')}
            </AppText>
          </>
        )}
      </Touchable>
      {isAsking && (
        <Dialog {...photoSource({ size: 500, onPick, onClose: () => setAsking(false) })} />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  box: {
    minHeight: 124,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    padding: 12,
    borderRadius: 14,
    overflow: 'hidden',
  },
  empty: { borderWidth: 1.5, borderStyle: 'dashed' },
})
