/*
 * Draws one caregiver as a row to press, with picture, name, relationship and status. The picture
 * is looked up from the avatar's id, and a drawing of the same size is passed along with it. A
 * deleted caregiver keeps a row, but its picture is faded and it can't be pressed.
 */
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { isCramped } from '#/components/fontScale'
import { RoundPhoto } from '#/components/Photo'
import { Touchable } from '#/components/Touchable'
import { CaregiverAvatar } from '#/Images/family'
import { type CaregiverSchema } from '#/storage/records'

import { rowPictureSize } from '../form'

import { relationshipOf, statusText } from './caregiverRules'
import { useAvatarAddress } from './useAvatar'

interface Props {
  caregiver: CaregiverSchema
  onPress: () => void
}

export function CaregiverRow({ caregiver, onPress }: Props) {
  const uri = useAvatarAddress(caregiver.avatar)
  const isStacked = isCramped()
  // Built once and placed in one of two spots. When `isCramped()` is true it stands under the
  // relationship; otherwise it ends the row, at most 32% wide, so that a long status leaves room
  // for the name.
  const status = (
    <AppText
      font="regular_14"
      color="secondaryText"
      align={isStacked ? 'start' : 'end'}
      style={!isStacked && styles.status}
    >
      {statusText(caregiver)}
    </AppText>
  )
  return (
    <Touchable disabled={caregiver.isDeleted} onPress={onPress} style={styles.row}>
      <RoundPhoto
        uri={uri}
        size={rowPictureSize}
        drawing={<CaregiverAvatar size={rowPictureSize} />}
        style={caregiver.isDeleted && styles.faded}
      />
      <View style={styles.texts}>
        <AppText font="bold_16">{caregiver.name}</AppText>
        <AppText font="regular_14">{relationshipOf(caregiver.role)}</AppText>
        {isStacked && status}
      </View>
      {!isStacked && status}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: 16,
  },
  faded: { opacity: 0.4 },
  texts: { flex: 1, alignItems: 'flex-start', gap: 2 },
  status: { maxWidth: '32%' },
})
