import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { LoadingSpinner } from '#/components/button'
import { Dialog } from '#/components/dialog'
import { Photo } from '#/components/Photo'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { type PickedPicture } from '#/platform/photoPicker'
import { Colors, verticalScale } from '#/shell/theme'

import { useInterruptedPhoto } from './interruptedPhoto'
import { photoSource } from './photoSource'
import { addressOfPicture } from './storedPicture'

/** What the picture slot reports when the user removed the picture. */
export interface NoPicture {
  readonly uri?: undefined
}

interface Props {
  /** Called with what the user picked, to be uploaded with the entry. */
  onPicChange: (file: PickedPicture | NoPicture) => void
  /** The id of the entry's picture on the server when the slot appears, "" without one. */
  picture?: string
  /** What the user had picked before the slot appeared. */
  file?: PickedPicture
  isEditable?: boolean
  /** The picture can be changed, but not removed. */
  hideDelete?: boolean
}

/** A picture by its id on the server until it has been loaded, then by its address. Empty without one. */
interface Slot {
  readonly id?: string
  readonly uri?: string
}

/** The place for the picture of an entry. */
export function TrackingPicture(props: Props) {
  const { onPicChange, picture = '', isEditable = true, hideDelete = false } = props
  const [slot, setSlot] = useState<Slot>(props.file ? { uri: props.file.uri } : { id: picture })
  const [dialog, setDialog] = useState<'source' | 'edit'>()
  const isEmpty = !slot.id && !slot.uri
  const close = () => setDialog(undefined)

  useEffect(() => {
    if (!slot.id) return
    // The user may choose another one, or none, in the meantime.
    const show = (uri: string) => setSlot((now) => (now === slot ? { uri } : now))
    void addressOfPicture(slot.id).then(show)
  }, [slot])

  const take = (file: PickedPicture) => {
    setSlot({ uri: file.uri })
    onPicChange(file)
  }

  useInterruptedPhoto(take)

  const remove = () => {
    setSlot({})
    onPicChange({})
    close()
  }

  return (
    <View>
      <AppText font="bold_16" style={styles.title}>
        {t('tracking.picture')}
      </AppText>
      <Touchable
        aria-label={t('accessibility_labels.picture_view')}
        disabled={!isEditable}
        onPress={() => setDialog(isEmpty ? 'source' : 'edit')}
        style={[styles.box, isEmpty && styles.empty]}
      >
        {slot.id ? (
          <LoadingSpinner doNotFill />
        ) : (
          <Icon name="camera" size={48} color={Colors.rgb_898d8d} />
        )}
        {slot.uri !== undefined && <Photo source={slot.uri} transition={150} />}
      </Touchable>
      {dialog && (
        <Dialog
          {...(dialog === 'source'
            ? photoSource({ size: 720, onPick: take, onClose: close })
            : {
                title: t('tracking.edit_picture'),
                positive: t('tracking.change_picture'),
                positiveOnPress: () => setDialog('source'),
                negative: hideDelete ? undefined : t('tracking.delete_picture'),
                negativeOnPress: remove,
                neutral: t('login.cancel'),
                neutralPress: close,
              })}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  title: { marginBottom: 10 },
  box: {
    height: verticalScale(220),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    overflow: 'hidden',
  },
  empty: { borderWidth: 1, borderColor: Colors.rgb_b9b9b9 },
})
